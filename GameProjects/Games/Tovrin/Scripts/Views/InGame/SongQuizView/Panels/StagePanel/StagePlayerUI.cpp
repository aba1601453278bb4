/*
 * Runs one player's place on the stage. OnDataReady subscribes to the player's data, which then
 * feeds the sprite, the scoreboard and the combo. Animations that the battle asks for go out
 * through the callback, and the owner calls back into PlayAnimationForElfControl to play them.
 * Those meant for the round's opening wait in a queue until PlayAnimationByJoinQueue.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/StagePanel/StagePlayerUI.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "engine/tasks/Wait.h"

namespace Tovrin {

void StagePlayerUI::Init(std::function<void(int)> onClickSpiteCallBack, PlayCallBack onPlaySpriteAnimationCallBack) {
    _originalElfLocalPosition = ElfControl->GetTransform()->LocalPosition().XY();
    _onClickSpiteCallBack = std::move(onClickSpiteCallBack);
    _onPlaySpriteAnimationCallBack = std::move(onPlaySpriteAnimationCallBack);
    MiniScoreboard->Init();
    ComboEffectUI->Init(EnumTeamCamp);
    ResetView();
}

void StagePlayerUI::ResetView() {
    // The round's waits look at this flag, so it must drop before the next score arrives.
    _isSettlementDetailReady = false;
    MiniScoreboard->ResetView();
    ComboEffectUI->ResetView();
    // Before the first sprite data there is nothing loaded that could idle.
    if (_sprite) ElfControl->SetDefaultAnimation(EElfAnimationType::_idle);
}

void StagePlayerUI::OnDataReady() {
    auto player = Board::Player(EnumTeamCamp);
    _userId = player->UserId;
    Keep(player->SkeletonSpriteData.Subscribe([this](auto& sprite) {
        if (sprite && sprite->ConfigTable) OnSkeletonSpriteDataChange(sprite->ConfigTable);
    }));
    Keep(player->MiniScoreboardData->EnumDifficultyType.Subscribe(
        [this](EnumDifficultyType difficulty) { MiniScoreboard->SetDifficultyType(difficulty); }));
    Keep(player->MiniScoreboardData->SettlementDetail.Subscribe([this](auto& score) {
        // A cleared score leaves the flag and the lines as they are; ResetView is what takes them
        // back.
        if (!score) return;
        MiniScoreboard->SetData(*score);
        _isSettlementDetailReady = true;
    }));
    Keep(player->ElfContentUIData->JoinQueueAnimationType.Subscribe([this](EElfAnimationType type) {
        if (type != EElfAnimationType::none) _joinQueueAnimationTypeList.push_back(type);
    }));
    Keep(player->ElfContentUIData->NextAnimationType.Subscribe([this](EElfAnimationType type) {
        if (type != EElfAnimationType::none) _onPlaySpriteAnimationCallBack(_userId, this, type);
    }));
    ComboEffectUI->OnDataReady();
}

void StagePlayerUI::OnSkeletonSpriteDataChange(Held<const ElfSpriteTable> sprite) {
    _sprite = sprite;
    ElfControl->InitAllAnimations(sprite->Code);
    // The id is read at the tap, so it belongs to the sprite shown at that moment.
    ElfControl->SetClickSkeletonEvent([this](auto&&...) { _onClickSpiteCallBack(_sprite->Id); });
    ElfControl->SetDefaultAnimation(EElfAnimationType::_idle);
    // Sprites on any side but the left are mirrored by a negative x scale.
    ElfControl->GetTransform()->SetLocalScale({EnumTeamCamp == Tovrin::EnumTeamCamp::LeftSolo ? 1.f : -1.f, 1, 1});
}

void StagePlayerUI::PlayAnimationByJoinQueue(bool isOnlyClearQueue) {
    // Emptied before anything plays, so a type queued by a callback stays for the next call. With
    // true, the queued types are dropped unplayed.
    auto queued = std::exchange(_joinQueueAnimationTypeList, {});
    if (isOnlyClearQueue) return;
    for (auto type : queued) _onPlaySpriteAnimationCallBack(_userId, this, type);
}

float StagePlayerUI::PlayAnimationForElfControl(EElfAnimationType type, float delayTime) {
    using enum EElfAnimationType;
    if (!_sprite) return 0;
    PlaySkillSound(type);
    // These three replace the default animation at once, and the delay doesn't apply to them.
    if (type == _idle || type == _correct_victory || type == _wrong_fail)
        ElfControl->SetDefaultAnimation(type);
    else if (delayTime > 0)
        Forget(PlayAfter(delayTime, type));
    else
        ElfControl->PlayAnimation(type, false);
    // The delay is left out: a two-second animation delayed by one second still gives 2.
    return ElfControl->GetAnimationDuration(type);
}

float StagePlayerUI::PlayAnimationForElfControl(const std::vector<EElfAnimationType>& types) {
    float seconds = 0;
    // Each type is handed over without a wait in between, so the sum is known at once: 1.5 and 2
    // seconds give 3.5.
    for (auto type : types) seconds += PlayAnimationForElfControl(type);
    return seconds;
}

// Only the user's own sprite is heard.
void StagePlayerUI::PlaySkillSound(EElfAnimationType type) const {
    if (_userId != RoomInfoModel::UserId()) return;
    // The table only decides whether this type has a voice; the sound is chosen by the sprite's
    // code. The first match ends the search, so at most one sound starts.
    for (auto& [id, effect] : FightManager::ConfigTable()->SpecialEffectsTable())
        if (!effect->Voice.empty() && effect->GetEElfAnimationType() == type)
            return FightController::Instance()->TrtcControl()->StartPlayRandomSkillSound(_sprite->Code);
}

Task<> StagePlayerUI::PlayAfter(float seconds, EElfAnimationType type) {
    // The wait hangs on the battle's token, not on this component's.
    co_await Wait::Seconds(seconds, FightManager::Instance()->CancellationToken());
    ElfControl->PlayAnimation(type, false);
}

} // namespace Tovrin
