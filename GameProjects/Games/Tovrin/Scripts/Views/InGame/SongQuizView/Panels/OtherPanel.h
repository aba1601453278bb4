#pragma once
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Board.h"

namespace Tovrin {

// What lies over the whole board: the warning of the last seconds, the points that fly up, and a catcher of the tap
// that closes a bubble.
class OtherPanel : public Component {
public:
    Ref<Image> WarningImage, FullScreenImage;
    Ref<Text> TotalScoreCopyText;
    Ref<ParticleSystem> TX_defenzengjiatishi_UI;
    FIELDS(WarningImage, FullScreenImage, TotalScoreCopyText, TX_defenzengjiatishi_UI)

    void Init();
    void ResetView();
    // Resets the view for the next round, but leaves the catcher.
    void ResetRound();
    // The catcher takes one tap.
    void EnableScreenImageEventListener(std::function<void()> onFullScreenImageButtonAction,
                                        bool isShowFullScreenImage);
    // A user who has answered is not warned.
    void EnableScreenWarningEffect(bool showWarning);

private:
    std::function<void()> _fullScreenImageButtonListener;
};

} // namespace Tovrin
