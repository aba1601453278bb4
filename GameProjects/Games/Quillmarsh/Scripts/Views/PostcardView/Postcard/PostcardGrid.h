#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/ui/controls/RecyclingList.h"

namespace Quillmarsh {

// What the collection's two lists share: a grid whose first cells rise into view.
class PostcardGrid : public Component {
public:
    // The grid does not scroll meanwhile.
    void PlayListAnimate();
    void SetListTouchEnable(bool isEnable) { Grid()->Scroll()->SetEnabled(isEnable); }

protected:
    Ref<RecyclingList> Grid() const { return Get<RecyclingList>(); }
    // For the provider: a cell that is named after its index, and at rest whatever an entrance has left of it.
    Ref<ListCell> NewCell(int index);

    void OnDisable() override;

    // The handlers that last while it is enabled.
    Subscriptions _whileEnabled;
};

} // namespace Quillmarsh
