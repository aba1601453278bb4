/*
 * Starts a frame's Show as a cancellable child task and holds the steps that several frames share:
 * opening a pick or play turn, closing the last play, and running the waves of a move. These steps
 * read the events that the frame's record has put into the model, so the record must be written
 * before them. A step whose event is absent shows nothing and sets no deadline.
 */
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/FightFrameCommandBase.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/RoundShowCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/TableShowCommands.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"

namespace Zorvik {

void FightFrameCommandBase::OnAddChildTasks() {
    if (!HasShow()) return;
    AddChildTask([this](CancellationToken token) {
        // Kept before Show is called, because Play and Played hand this token to everything that
        // Show awaits.
        _token = token;
        auto manager = FightManager::Ins();
        manager->RecordCancellationToken(token);
        auto show = Show();
        manager->NoteShow(show);
        return show;
    });
}

void FightFrameCommandBase::SetDeadline(int64_t phaseEndMs) const {
    FightMessageModel::Ins()->ExpectNextMessageBy(FrameData().Num(), phaseEndMs);
}

void FightFrameCommandBase::Cue(ELocalAudioName sound) {
    Vibrate();
    PlaySound(sound);
}

Task<> FightFrameCommandBase::ShowPickTurn(bool isPlayTween) {
    auto pick = Model()->GetEventInfo<IM_PickCardStartEvent>(IMEventType::pickCardStart);
    if (!pick) co_return;
    co_await Play<PickCardStartShowCommand>(pick, isPlayTween);
    if (pick->userId == Game::UserId()) Cue(ELocalAudioName::VoiceHandSel);
    // Set for the partner's turn as well as the own one, and only after the turn has been shown.
    SetDeadline(pick->endTime);
}

Task<> FightFrameCommandBase::ShowPlayTurn(bool isPlayTween) {
    auto turn = Model()->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard);
    if (!turn) co_return;
    co_await Play<PreparePlayCardShowCommand>(turn, isPlayTween);
    if (turn->userId == Game::UserId()) Cue(ELocalAudioName::VoiceCardSwap);
    SetDeadline(turn->endTime);
}

Task<> FightFrameCommandBase::CloseLastPlay(IM_GameDataInfo baseInfo) {
    auto model = Model();
    if (auto play = model->GetEventInfo<IM_PlayCardFinishedEvent>(IMEventType::playCardFinished)) {
        if (play->targetCard) {
            // The frame's full state is held back, so just the table and the played card are
            // brought up to date before the show.
            model->CoverCardTable(baseInfo.cardTable);
            model->GetPlayerData(play->userId)->UpdateCard(play->targetCard);
        }
        co_await Play<PlayCardFinishedShowCommand>(play);
    }
    if (auto roundOver = model->GetEventInfo<IM_RoundOverEvent>(IMEventType::roundOver))
        co_await Play<RoundOverShowCommand>(roundOver);
}

Task<> FightFrameCommandBase::ShowWaves(int64_t userId) {
    // A copy, so that a change to the model's list while a wave is awaited cannot upset the loop.
    auto waves = Model()->CardEraseEventList;
    for (auto& wave : waves) co_await Play<CardEraseShowCommand>(wave, Model()->GetPlayerData(userId)->IsFirst);
    // One report answers for the whole move: after three waves, only the third one's parameters
    // are sent.
    if (!waves.empty()) FightMessageModel::Ins()->ReportShown(waves.back()->callbackParams);
}

} // namespace Zorvik
