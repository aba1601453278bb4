/*
 * Fills the settlement's panels from a single game-over record. The fight's model says who is
 * first and who second, and each one's user id then picks their figures out of the record, so the
 * model should still be there when Show is called; without it the rows get a blank user. Name
 * plates are attached to the settlement's mediator, which must be open by then. Status panel and
 * player items remember the outcome, because animations and score groups are asked for later.
 */
#include "Zorvik/Scripts/Views/ZorvSettlementView/SettlementPanels.h"
#include "GameLauncher/Command/CommonBridgeCommand/UserCommands.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Views/UserProfileView/UserProfileMediator.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightCatUI.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementMediator.h"
#include "engine/core/Strings.h"
#include "engine/ui/layout/Layout.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include "kits/extensions/ShowNumberUtils.h"
#include "kits/viewhelpers/MethodExtension.h"
#include <algorithm>
#include <cmath>

namespace Zorvik {

namespace {

constexpr auto GradeSpritePrefix = "marrow_beck_pve_public_img_score_", FollowDamageKey = "G_044";
constexpr float NamePlateWidth = 270, RowNameWidth = 300, NameMargin = 20;

// Null without a fight's model, and callers have to reckon with that.
Held<PlayerData> SettledPlayer(bool isFirst) {
    auto model = ZorvikFightModel::Ins();
    if (!model) return nullptr;
    return isFirst ? model->FirstPlayerInfo : model->SecondPlayerInfo;
}

User SettledUser(bool isFirst) {
    auto player = SettledPlayer(isFirst);
    return player ? player->User() : User{};
}

// The nickname gives way where the row would be wider than that.
void ShowProfile(Ref<UserProfileView> view, const User& user, float maxWidth) {
    auto settlement = ViewHelper::GetMediator<ZorvSettlementMediator>();
    auto profile = ViewHelper::ConnectMediator<UserProfileMediator>(settlement, view);
    profile->Show(user, {}, true, true);
    // Measured after Show, since the width depends on the user. With a limit of 270 and a total of
    // 300 the excess is 300 + 20 - 270 = 50, so a nickname field of 120 shrinks to 70. At a total
    // of 250 the excess is 0 and nothing changes.
    float excess = profile->TotalWidth() + NameMargin - maxWidth;
    if (excess > 0)
        profile->UserNicknameMediator()->SetMaxWidth(view->UserNicknameView->GetTransform()->Size().x - excess);
}

bool IsWorthFollowing(bool isChallengeMode, bool isSuccess, int64_t totalDamage) {
    // In a challenge winning is enough, and the damage plays no part.
    if (isChallengeMode) return isSuccess;
    auto least = Game::Model<Tables>()->TbGlobalConfig.GetOrDefault(FollowDamageKey);
    // Without the table's entry there is no offer. The limit is rounded and has to be exceeded:
    // 99.6 becomes 100, so a damage of 100 is too little and 101 is enough.
    return least && std::llrint(least->Values) < totalDamage;
}

} // namespace

void SettlementPlayerItem::Show(bool isFirst, bool isChallengeMode, bool isSuccess, int64_t totalDamage,
                                const IM_TeamStatItemInfo& teamState) {
    auto player = SettledPlayer(isFirst);
    // Kept for Follow, which runs on a later tap. The outcome is kept likewise, and must be set
    // before PlayAnimation reads it.
    _showUser = SettledUser(isFirst);
    _isSuccess = isSuccess;
    _playerCat->SetData(player ? player->CatConfig->CatID : "", isFirst);
    PlayAnimation();
    // The player's own damage; the total of the fight serves only to decide on the offer.
    _damageNumText->SetText(std::to_string(teamState.stat.damage));
    ShowProfile(_userProfileView, _showUser, NamePlateWidth);

    _followBtn->OnClickAwait([this] { return Follow(); });
    // The cheap tests come first, so the follow status is not asked for oneself or after a poor
    // fight.
    _followBubbleBg->SetActive(
        _showUser.userId != Game::UserId() && IsWorthFollowing(isChallengeMode, isSuccess, totalDamage) &&
        Game::Command<GetUserFollowStatus>()->Execute(_showUser.userId) == EUserFollowStatus::NoFollow);
}

void SettlementPlayerItem::PlayAnimation() {
    _playerCat->PlayAnimation(_isSuccess ? ECatAnimationType::victory : ECatAnimationType::fail, true);
    // Undoes the zero scale that ShowSprite leaves behind.
    _followBubbleBg->GetTransform()->SetLocalScale(Vec3::All(1));
}

void SettlementPlayerItem::ShowSprite() {
    _playerCat->ShowSprite();
    // Shrunk to nothing instead of switched off, so the active flag keeps what Show and Follow
    // decided. An offer that has been taken up therefore does not return with the next animation.
    _followBubbleBg->GetTransform()->SetLocalScale({});
}

void SettlementPlayerItem::ResetSkeletonAnimation() { _playerCat->ResetSkeletonAnimation(); }

Task<> SettlementPlayerItem::Follow() {
    constexpr auto FromFight = "38", AtSettlement = "382";
    auto token = Token();
    auto request =
        Game::Command<FollowUserCommand>(token)->Execute(_showUser, FromFight, AtSettlement, "zorvik", false);
    // A failure leaves the offer in place, and the player can tap again.
    if (co_await Attach(request, token))
        _followBubbleBg->SetActive(false);
    else
        Game::ToastText(CommonLanguages::Get(ELanguageKey::NetworkBusy));
}

void SettlementStatusPanel::Show(bool isChallengeMode, const IM_GameOverInfo& info) {
    // These three come first, for GetScoreGroup and GetNewRecord choose by them long after Show
    // has ended.
    _isChallengeMode = isChallengeMode;
    // Only the record of the player at this device counts, not the partner's.
    _isNewRecord = info.IsNewRecord(Game::UserId());
    _isSuccess = info.IsSuccess();
    int64_t totalDamage = info.baseInfo.boss.deductedHpTotal;

    _challengeScoreUI->SetActive(isChallengeMode);
    _endlessScoreUI->SetActive(!isChallengeMode);
    if (isChallengeMode) {
        _rankBg->Owner()->SetActive(_isSuccess);
        _failedImage->Owner()->SetActive(!_isSuccess);
        // A lost challenge shows no stamp, even with a new record.
        _challengeNewRecord->Owner()->SetActive(_isSuccess && _isNewRecord);
        if (_isSuccess) ShowGrade(info.grade);
    } else {
        _endlessNewRecord->Owner()->SetActive(_isNewRecord);
        auto number = Kesto::Kit::Tools::ShowNumberUtils::ShowNumFormat2(double(totalDamage));
        // The character 亿, a hundred million, gives way to the letter E: 3亿 would read 3E.
        _damageNumText->SetText(ReplaceAll(number, "亿", "E"));
    }
    for (bool isFirst : {true, false})
        GetPlayer(isFirst)->Show(isFirst, isChallengeMode, _isSuccess, totalDamage,
                                 info.GetTeamState(SettledUser(isFirst).userId));
}

std::string SettlementStatusPanel::getRankSpriteName(const std::string& grade) const {
    // The sprite names end in small letters, so a grade SS looks for the ending ss.
    if (!grade.empty()) return GradeSpritePrefix + ToLower(grade);
    Log::Error(Owner()->Name(), "getRankSpriteName rank is null or empty!");
    return {};
}

void SettlementStatusPanel::ShowGrade(const std::string& grade) {
    auto sprite = getRankSpriteName(grade);
    // Hides the image for an empty grade, so that no earlier or default picture stands in for it.
    _rankImage->Owner()->SetActive(!sprite.empty());
    if (sprite.empty()) return;
    MethodExtension::UpdateImageSprite(_rankImage, sprite, {}, true);
    // Three letters take the third place, index 2. A longer grade leaves the stamp where it is,
    // and an empty one has returned above, so the index cannot fall below zero.
    if (grade.size() <= _rankLengthPosArray.size())
        _challengeNewRecord->GetTransform()->SetAnchoredPosition(
            _rankLengthPosArray[grade.size() - 1]->AnchoredPosition());
}

Ref<CanvasGroup> SettlementStatusPanel::GetScoreGroup() const {
    // The mode is asked first: an endless fight shows its damage whether it was won or not.
    if (!_isChallengeMode) return _damageNumBg;
    return _isSuccess ? _rankBg : _failedImage;
}

Ref<CanvasGroup> SettlementStatusPanel::GetNewRecord() const {
    if (!_isNewRecord) return {};
    return _isChallengeMode ? _challengeNewRecord : _endlessNewRecord;
}

void SettlementStatusPanel::ShowSprite() {
    for (auto player : {_firstPlayerItem, _secondPlayerItem}) player->ShowSprite();
}

void SettlementStatusPanel::PlaySkeletonAnimation() {
    for (auto player : {_firstPlayerItem, _secondPlayerItem}) player->PlayAnimation();
}

void SettlementStatusPanel::ResetSkeletonAnimation() {
    for (auto player : {_firstPlayerItem, _secondPlayerItem}) player->ResetSkeletonAnimation();
}

void SettlementTeamInfoItem::Show(const IM_TeamStatItemInfo& teamState, const User& user) {
    _ownMark->SetActive(user.userId == Game::UserId());
    ShowProfile(_userProfileView, user, RowNameWidth);
    _singingText->SetText(std::to_string(teamState.stat.successSnippetNum));
    _singerText->SetText(std::to_string(teamState.stat.singerSongNum));
    _songQuizText->SetText(std::to_string(teamState.stat.songquizCorrectNum));
}

void SettlementTeamStatusPanel::Show(const IM_GameOverInfo& info) {
    // The same order as in the status panel, so each row belongs to the cat on its side.
    User first = SettledUser(true), second = SettledUser(false);
    _firstTeamInfoItem->Show(info.GetTeamState(first.userId), first);
    _secondTeamInfoItem->Show(info.GetTeamState(second.userId), second);
}

void SettlementClearComboItem::SetData(const IM_EreaseComboItemInfo& combo) {
    _comboCount->SetText(std::to_string(combo.combo));
    _comboNum->SetText(std::to_string(combo.count));
}

bool SettlementClearInfoItem::Show(const User& user, const IM_EreaseStatInfo& eraseState) {
    // A copy, because it is sorted below and the record is read-only.
    auto combos = eraseState.eraseCombos;
    Owner()->SetActive(!combos.empty());
    if (combos.empty()) return false;
    _ownMark->SetActive(user.userId == Game::UserId());
    ShowProfile(_userProfileView, user, RowNameWidth);

    // Combos of 2, 4 and 3 lines come out as 4, 3, 2.
    std::ranges::sort(combos, std::greater{}, &IM_EreaseComboItemInfo::combo);
    // Needs at least one row to copy from. With one row and three combos, two copies are added;
    // the list never shrinks.
    while (_comboItemList.size() < combos.size())
        _comboItemList.push_back(MethodExtension::CopyTargetComponent(_comboItemList.front()));
    for (size_t i = 0; i < combos.size(); ++i) _comboItemList[i]->SetData(combos[i]);
    // Settles this item's height before the panel adds up its own.
    Layout::Rebuild(GetTransform());
    return true;
}

void SettlementClearStatusPanel::Show(const IM_GameOverInfo& info) {
    User first = SettledUser(true), second = SettledUser(false);
    // Both calls stand apart from the test below, since joined by || the second player's row would
    // not be filled once the first had shown.
    bool showsFirst = _firstClearInfoItem->Show(first, info.GetEreaseState(first.userId));
    bool showsSecond = _secondClearInfoItem->Show(second, info.GetEreaseState(second.userId));
    Owner()->SetActive(showsFirst || showsSecond);
    // Must follow the rows and precede the line below, which reads the new height: a content 200
    // high makes the panel 341.43 high, while its width stays.
    Layout::Rebuild(_clearInfoContent);
    GetTransform()->SetSize({GetTransform()->Size().x, _clearInfoContent->Size().y + _CLEAR_INFO_CONTENT_OFFSET_Y});
}

} // namespace Zorvik
