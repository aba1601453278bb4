#pragma once
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/StagePanel/StagePlayerUI.h"

namespace Tovrin {

// The two sprites' places, their large copies for skills and attacks, and the line that asks the user to wait.
class StagePanel : public Component {
public:
    Ref<StagePlayerUI> LeftContent, RightContent;
    // Each large sprite stands inside its group, which is what moves.
    Ref<ElfControl> LeftBigElfControl, RightBigElfControl;
    Ref<CanvasGroup> LeftBigElfControlGroup, RightBigElfCanvasGroup, WaitingTextGroup;
    Ref<Text> WaitingText;
    FIELDS(LeftContent, RightContent, LeftBigElfControl, RightBigElfControl, LeftBigElfControlGroup,
           RightBigElfCanvasGroup, WaitingTextGroup, WaitingText)

    void Init(StagePlayerUI::PlayCallBack onPlaySpriteAnimationCallBack);
    void ResetView();
    // It shows only once the user has answered.
    void ShowWaitText(int languageKey, bool isShow);

    Ref<StagePlayerUI> PlaceOf(EnumTeamCamp camp) const {
        return camp == EnumTeamCamp::LeftSolo ? LeftContent : RightContent;
    }
    // Where the large sprites stand while they perform.
    Vec2 OriLeftBigElfControlPos() const { return _leftHome; }
    Vec2 OriRightBigElfControlPos() const { return _rightHome; }

private:
    void InitSkeletonSpriteData(Ref<ElfControl> bigSprite, EnumTeamCamp camp);

    Vec2 _leftHome, _rightHome;
};

} // namespace Tovrin
