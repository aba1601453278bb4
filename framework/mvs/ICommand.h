#pragma once
#include "engine/core/Shared.h"
#include "framework/mvs/MvsModule.h"

namespace Orbel::Kit::MVS {

class BaseContext;

// What BaseContext::GetCommand makes.
class ICommand : public Shared {
public:
    // Never cleared: work that was abandoned may still ask for it.
    const Held<BaseContext>& Context() const { return _context; }
    virtual void SetContext(Held<BaseContext> context) { _context = std::move(context); }

    virtual void Dispose() = 0;
    void Destroy() { Dispose(); }

private:
    Held<BaseContext> _context;
};

// Marks a command class of which a context keeps one instance, until that is disposed.
class IUniqueCommand {
public:
    virtual ~IUniqueCommand() = default;
};

} // namespace Orbel::Kit::MVS
