#pragma once
#include "GameLauncher/Views/UserProfileView/UserProfileView.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightCatUI.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// The three panels of the settlement and their rows. Each is filled once, while the settlement's mediator is open.

// A player's cat on its drum, with the damage, the name, and perhaps an offer to follow.
class SettlementPlayerItem : public Component {
public:
    Ref<Engine::CanvasGroup> CanvasGroup;

    void Show(bool isFirst, bool isChallengeMode, bool isSuccess, int64_t totalDamage,
              const IM_TeamStatItemInfo& teamState);
    // It cheers or weeps, without end.
    void PlayAnimation();
    // A still, without the offer, for a picture; PlayAnimation ends it.
    void ShowSprite();
    void ResetSkeletonAnimation();

    FIELDS(CanvasGroup, _playerCat, _damageNumText, _followBubbleBg, _followBtn, _userProfileView)

private:
    Task<> Follow();

    Ref<FightCatUI> _playerCat;
    Ref<Text> _damageNumText;
    Ref<SceneObject> _followBubbleBg;
    Ref<ZorvUIButton> _followBtn;
    Ref<UserProfileView> _userProfileView;
    User _showUser;
    bool _isSuccess = false;
};

// The grade, the broken record or the total damage, over the two players.
class SettlementStatusPanel : public Component {
public:
    void Show(bool isChallengeMode, const IM_GameOverInfo& info);
    // Whichever of the three is shown.
    Ref<CanvasGroup> GetScoreGroup() const;
    // The stamp; absent without a new record.
    Ref<CanvasGroup> GetNewRecord() const;
    Ref<SettlementPlayerItem> GetPlayer(bool isFirst) const { return isFirst ? _firstPlayerItem : _secondPlayerItem; }

    // An empty grade is logged, and has no name.
    std::string getRankSpriteName(const std::string& grade) const;

    // Shows the two players' cats.
    void ShowSprite();
    void PlaySkeletonAnimation();
    void ResetSkeletonAnimation();

    FIELDS(_firstPlayerItem, _secondPlayerItem, _challengeScoreUI, _rankBg, _rankImage, _failedImage,
           _rankLengthPosArray, _challengeNewRecord, _endlessScoreUI, _damageNumBg, _damageNumText, _endlessNewRecord)

private:
    void ShowGrade(const std::string& grade);

    Ref<SettlementPlayerItem> _firstPlayerItem, _secondPlayerItem;
    Ref<SceneObject> _challengeScoreUI, _endlessScoreUI;
    Ref<CanvasGroup> _rankBg, _failedImage, _challengeNewRecord, _damageNumBg, _endlessNewRecord;
    Ref<Image> _rankImage;
    // The stamp's place beside a grade of one, two or three letters.
    std::vector<Ref<Transform>> _rankLengthPosArray;
    Ref<Text> _damageNumText;
    bool _isChallengeMode = false, _isSuccess = false, _isNewRecord = false;
};

class SettlementTeamInfoItem : public Component {
public:
    void Show(const IM_TeamStatItemInfo& teamState, const User& user);

    FIELDS(_ownMark, _userProfileView, _singingText, _singerText, _songQuizText)

private:
    Ref<SceneObject> _ownMark;
    Ref<UserProfileView> _userProfileView;
    Ref<Text> _singingText, _singerText, _songQuizText;
};

// What each player has sung and answered.
class SettlementTeamStatusPanel : public Component {
public:
    Ref<Engine::CanvasGroup> CanvasGroup;

    void Show(const IM_GameOverInfo& info);

    FIELDS(CanvasGroup, _firstTeamInfoItem, _secondTeamInfoItem)

private:
    Ref<SettlementTeamInfoItem> _firstTeamInfoItem, _secondTeamInfoItem;
};

class SettlementClearComboItem : public Component {
public:
    void SetData(const IM_EreaseComboItemInfo& combo);

    FIELDS(_comboCount, _comboNum)

private:
    // How many lines, and how often.
    Ref<Text> _comboCount, _comboNum;
};

class SettlementClearInfoItem : public Component {
public:
    // The largest combo comes first. Without any it hides, and answers false.
    bool Show(const User& user, const IM_EreaseStatInfo& eraseState);

    FIELDS(_ownMark, _userProfileView, _comboItemList)

private:
    Ref<SceneObject> _ownMark;
    Ref<UserProfileView> _userProfileView;
    // The layout holds the first, of which the others are copies.
    std::vector<Ref<SettlementClearComboItem>> _comboItemList;
};

// How often each player has made so many lines in one move. It is as high as its rows, and hides without any.
class SettlementClearStatusPanel : public Component {
public:
    Ref<Engine::CanvasGroup> CanvasGroup;

    void Show(const IM_GameOverInfo& info);

    FIELDS(CanvasGroup, _clearInfoContent, _firstClearInfoItem, _secondClearInfoItem)

private:
    static constexpr float _CLEAR_INFO_CONTENT_OFFSET_Y = 141.43f;

    Ref<Transform> _clearInfoContent;
    Ref<SettlementClearInfoItem> _firstClearInfoItem, _secondClearInfoItem;
};

} // namespace Zorvik
