/*
 * Shows the time left for an answer as sprite digits inside a ring. UpdateTimeText sets the full
 * time for a round, and each tick of the timer then moves the ring, while the digits change only
 * when a new second begins. Both ways go through UpdateText, which remembers the second shown and
 * adds the jump and the sound near the end.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/TopPanel/TimeCountDownUI.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "engine/core/Format.h"

namespace Tovrin {

void TimeCountDownUI::Init(Ref<OtherPanel> otherPanel) {
    _otherPanel = otherPanel;
    _data = FightManager::ViewModel()->TopPanelData->TimeCountDownUIData;
    ShowTime(false);
    Keep(_data->MillisecondTimer.Subscribe([this](int64_t remainingMs) { OnTimer(remainingMs); }));
}

void TimeCountDownUI::UpdateTimeText() {
    UpdateText(_data->CountDownTime / 1000);
    Ring->SetFillAmount(1);
    ShowTime(true);
}

void TimeCountDownUI::ShowTime(bool isShow) {
    Board::Show(CountDownText, isShow);
    Board::Show(Ring, isShow);
    Board::Show(Note, !isShow);
}

void TimeCountDownUI::OnTimer(int64_t remainingMs) {
    // Without a positive total there is nothing to count, and the division below would have no
    // valid divisor.
    if (!_data->GetFastRefreshState() || _data->CountDownTime <= 0) return;
    Ring->SetFillAmount(float(remainingMs) / _data->CountDownTime);
    // Rounds up, so a second stays until it has fully passed: 4001 ms gives 5, 4000 gives 4, and
    // only 0 gives 0.
    int64_t seconds = (remainingMs + 999) / 1000;
    // Many ticks fall into one second; without this, the sound and the jump would start again with
    // each.
    if (seconds == _countTime) return;
    UpdateText(seconds);
    // A resync may come back after the fifth second.
    if (seconds <= WarningThreshold) _otherPanel->EnableScreenWarningEffect(true);
}

void TimeCountDownUI::UpdateText(int64_t seconds) {
    _countTime = seconds;
    CountDownText->SetText(Board::Spell(seconds, GetRichNumberStr));
    // A jump cut short may have left the digits enlarged.
    Board::SetScale(CountDownText, 1);
    if (seconds > WarningThreshold) return;
    PlayAnimation();
    // Once the user has answered, the digits still jump but make no sound.
    if (auto user = Board::Player(EnumTeamCamp::LeftSolo); user && !user->IsAnswerComplete)
        Board::PlayLocalSound(seconds > 0 ? EAudioName::Normal_CountdownTimer : EAudioName::Normal_CountdownOver);
}

std::string TimeCountDownUI::GetRichNumberStr(char digit) {
    return Format("<sprite name=pelorin_playing_img_countdown_{}@2x>", std::string(1, digit));
}

void TimeCountDownUI::PlayAnimation() {
    Board::Kill(EnumViewAnimName::TimeCountDownUIAnimation);
    Board::NewSequence(this, EnumViewAnimName::TimeCountDownUIAnimation)
        .Append(Tweens::Scale(CountDownText, 1, 0.3).From(1.5));
}

} // namespace Tovrin
