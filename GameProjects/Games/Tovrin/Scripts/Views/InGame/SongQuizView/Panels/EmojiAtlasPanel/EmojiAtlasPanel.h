#pragma once
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/EmojiAtlasPanel/EmojiContent.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/EmojiAtlasPanel/GridLayoutScaler.h"

namespace Tovrin {

// A riddle's pictures across the whole screen, to be zoomed and scrolled. A tap closes it.
class EmojiAtlasPanel : public Component {
public:
    Ref<Tovrin::EmojiContent> EmojiContent;
    Ref<Tovrin::GridLayoutScaler> GridLayoutScaler;
    FIELDS(EmojiContent, GridLayoutScaler)

    void Init();
    // It keeps its pictures until they are cleared. A second finger counts only while it shows.
    void SetDisplay(bool isShow, bool isClearCache);
    void ResetView();
    void UpdateView();

private:
    Task<> DelayedDisplay();

    bool _isInit = false;
};

} // namespace Tovrin
