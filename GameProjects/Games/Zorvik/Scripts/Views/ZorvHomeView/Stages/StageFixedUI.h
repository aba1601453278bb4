#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatUVAnim.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Lands.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// What every stage has of its own: name, rank, leader, decorations, and the sign with its two keys.
class StageFixedUI : public Component {
    using Camp = ZorvikDefines::EnumMBTIType;

public:
    Ref<Image> PassCatNumImage, MbtiTypeImage, RankNoIcon;
    Ref<Text> PassCatNumText, ChangeCampButtonText;
    Ref<Transform> LeaderCatIcon, Signs;
    Ref<CatUVAnim> McCatUVAnim;
    std::vector<Ref<Image>> Represents;
    Ref<Image> Sign_Blue_Image, Sign_Green_Image, Sign_Purple_Image, Sign_Yellow_Image;
    Ref<ZorvUIButton> McCatButton, ChangeCampButton, LocationButton;
    Ref<SceneObject> LocationIcon, ReturnTopIcon;
    FIELDS(PassCatNumImage, MbtiTypeImage, RankNoIcon, PassCatNumText, ChangeCampButtonText, LeaderCatIcon, Signs,
           McCatUVAnim, Represents, Sign_Blue_Image, Sign_Green_Image, Sign_Purple_Image, Sign_Yellow_Image,
           McCatButton, ChangeCampButton, LocationButton, LocationIcon, ReturnTopIcon)

    void Init();
    // Leader, name, colours and signs.
    void UpdateCampType(Camp camp);
    void SetLeaderCatType(Camp camp);
    void SetMbtiTypeImage(Camp camp);
    void SetPassCatImageType(Camp camp);
    void SetRepresentsType(Camp camp);
    void SetSignType(Camp camp);

    void SetRankNum(int rank);
    void SetRankInfoVisible(bool isVisible) { RankNoIcon->Owner()->SetActive(isVisible); }
    void SetPassCatNum(int count);
    // The stage of the player's camp offers the way back to the top, unless it is to show where the player is first.
    void SetCampButtonText(Camp ownCamp, bool isShowSelfFirstSing);
    void SetReturnTopIconActive(bool isActive);
    void SetGuideView(bool isGuide) { Signs->Owner()->SetActive(!isGuide); }

    // The leader's dance sheet is large: it is loaded only while it is wanted.
    void SetLeaderWanted(bool isWanted);
    // The leader stands still until it is set again.
    void UnregisterMcCatUVAnim();

    void ShowEnterAnimation();
    void HideAttachment();

private:
    Camp _stageCampType{}, _leaderCamp{};
    bool _isLeaderWanted = false;
};

} // namespace Zorvik
