#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/ContextItem.h"
#include <map>
#include <typeindex>

namespace Zorvik {

// Lets the latest wish for a view hold: one that is closed while its data are on their way does not open after all.
class ViewOpeningsModel : public BaseModel {
public:
    // Calls off the opening of that view that is under way. The token is for the next.
    template <class Mediator> CancellationToken Supersede(CancellationToken token) {
        return _openings[typeid(Mediator)].Renew({token});
    }

private:
    std::map<std::type_index, CancellationSource> _openings;
};

} // namespace Zorvik
