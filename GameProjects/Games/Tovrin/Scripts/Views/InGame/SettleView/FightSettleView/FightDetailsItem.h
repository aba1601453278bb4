#pragma once
#include "GameLauncher/Views/UserNickname/UserNicknameMediator.h"
#include "GameLauncher/Views/UserNickname/UserVipOrBrisantMediator.h"
#include "Tovrin/Scripts/FightContext/DataStruct/FightDetailsData.h"
#include "Tovrin/Scripts/Views/Common/UserPortraitView/UserPortraitMediator.h"

namespace Tovrin {

// One player's card on the details screen.
class FightDetailsItem : public Component {
public:
    Ref<Tovrin::UserPortraitView> UserPortraitView;
    Ref<GameLauncher::UserNicknameView> UserNicknameView;
    Ref<GameLauncher::UserVipOrBrisantView> UserVipOrBrisantView;
    Ref<Text> TextText_Score, TextText_CorrectCount, TextText_MaxCombo;
    Ref<Image> SpriteIcon;
    FIELDS(UserPortraitView, UserNicknameView, UserVipOrBrisantView, TextText_Score, TextText_CorrectCount,
           TextText_MaxCombo, SpriteIcon)

    // Its widgets are connected under the mediator. An unknown sprite has no picture.
    void SetData(const FightDetailData& data, Held<BaseMediator> mediator, bool isOwn);
};

} // namespace Tovrin
