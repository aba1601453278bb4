/*
 * Small helpers that the quiz panels share for switching parts, tagged sequences, local sounds and
 * player lookups. They keep no state of their own: sequences are found again by their id, and the
 * battle's data is fetched anew at each call, so the answers follow the current battle.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Board.h"
#include "Tovrin/Scripts/FightContext/FightController.h"

namespace Tovrin {

Sequence Board::NewSequence(TweenKey owner, EnumViewAnimName id) {
    return Sequence::Create(std::move(owner)).SetId(id);
}

void Board::Kill(EnumViewAnimName id) { Tweens::Kill(id); }

void Board::Show(TransformOf part, bool isShow) { part->Owner()->SetActive(isShow); }

void Board::Hide(std::initializer_list<TransformOf> parts) {
    for (auto& part : parts) Show(part, false);
}

bool Board::IsShown(TransformOf part) { return part->Owner()->ActiveSelf(); }

void Board::SetScale(TransformOf part, float scale) { part->SetLocalScale(Vec3::All(scale)); }

void Board::Straighten(TransformOf part) {
    // Only rotation and scale are reset; the position stays.
    part->SetLocalEulerAngles({});
    SetScale(part, 1);
}

void Board::PlayEffect(Ref<ParticleSystem> effect) {
    Show(effect);
    effect->Play();
}

void Board::PlayLocalSound(EAudioName soundName) {
    auto controller = FightController::Instance();
    if (controller && controller->TrtcControl()) controller->TrtcControl()->StartPlayLocalSound(soundName);
}

std::string Board::Spell(int64_t number, const std::function<std::string(char)>& spellDigit) {
    std::string spelled;
    // A minus sign is passed to spellDigit like a digit, so a caller with negative numbers must
    // handle it.
    for (char digit : std::to_string(number)) spelled += spellDigit(digit);
    return spelled;
}

Held<StagePlayerData> Board::Player(EnumTeamCamp camp) {
    auto model = FightManager::ViewModel();
    // Empty both without a view model and when the camp has no entry yet.
    return model ? model->StagePanelData->StagePlayerDataDic.ValueOr(camp) : nullptr;
}

bool Board::HasUserAnswered() {
    auto user = Player(EnumTeamCamp::LeftSolo);
    return user && user->IsAnswerComplete;
}

} // namespace Tovrin
