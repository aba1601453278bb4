/*
 * Runs one singing turn against the host's recognition and sends off what comes of it. The
 * constructor fixes the turn's ids, Start opens recognition with a callback, and Stop notes the
 * time and asks for the answer. That answer arrives in OnResult, which sends the score while
 * _isScoreDue holds and then hands the recording to Upload. TimeOut and Abandon close only the
 * score, so a late recording still goes out, except in the guide.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingTake.h"
#include "GameLauncher/Command/TRTCCommand/MidiScore/MidiScoreCommands.h"
#include "GameLauncher/Model/TRTCModel.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightNewGuideManager.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/BridgeCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/io/Url.h"
#include "engine/tasks/Frame.h"
#include "foundation/Log.h"
#include <utility>

namespace Zorvik {

// The ids are copied because a late answer may come when the model has moved on to another round.
SingingTake::SingingTake(const IM_StartSingInfo& turn) {
    auto model = ZorvikFightModel::Ins();
    _roomId = model->RoomId();
    _playId = model->PlayId();
    _round = model->Round();
    _challengePlayerId = model->CurrentChallengePlayerId;
    _isNewGuide = model->IsNewGuide;
    _snippetId = turn.singSnippet.snippet.snippetId;
    _midi = turn.singSnippet.snippet.midi;
    _cardId = turn.playedCard.cardId;
}

bool SingingTake::IsOf(const IM_StartSingInfo& turn) const {
    auto model = ZorvikFightModel::Ins();
    return _round == model->Round() && _challengePlayerId == model->CurrentChallengePlayerId &&
           _snippetId == turn.singSnippet.snippet.snippetId;
}

// The callback holds Self(), so the take lives as long as the callback does, even if its owner has
// let go of it.
void SingingTake::Start() {
    _startTime = frame.RealTime();
    Game::Command<StartMidiRecognitionCommand>()->Execute(
        _snippetId, Game::Model<TRTCModel>()->ScoreAcrSwitch, _midi,
        [self = Self()](const MidiResult& result) { Forget(self->OnResult(result)); });
}

// _stopTime is set before the command runs, so an answer that comes at once already finds its pass
// time.
void SingingTake::Stop() {
    if (IsStopped()) return;
    _stopTime = frame.RealTime();
    if (auto stop = Game::Command<StopMidiRecognitionCommand>()) stop->Execute();
}

double SingingTake::Age() const { return frame.RealTime() - _startTime; }

// Started at 10 s and stopped at 12.3456 s gives 2346. Without a stop the start stands in for it.
int SingingTake::PassTimeMs() const { return int(RoundToEven((_stopTime.value_or(_startTime) - _startTime) * 1000)); }

void SingingTake::TimeOut(float waitedSeconds) {
    Log::Error(LogTag, "Recognition timeout！recognitionDuration:", waitedSeconds, "snippetId:", _snippetId);
    ReportScore(0, {});
}

Task<> SingingTake::OnResult(MidiResult result) {
    // Without a fight the answer is dropped before _hasResult is set. With one, the exchange lets
    // the first answer through and drops a repeat.
    if (!Fight::Context() || std::exchange(_hasResult, true)) return CompletedTask();
    if (_isScoreDue) ReportScore(result.score, result.humming);
    return _isNewGuide ? CompletedTask() : Upload(result);
}

void SingingTake::ReportScore(int score, const std::string& humming) {
    _isScoreDue = false;
    if (_isNewGuide) return Forget(FightNewGuideManager::Ins()->OnSubmitSingScore(score));
    Forget(Fight::Command<PostScoreCommand>()->Execute(_roomId, _playId, _round, _snippetId, score, PassTimeMs(),
                                                       Url::Encode(humming)));
}

Task<> SingingTake::Upload(MidiResult result) {
    if (result.midiAudioFilePath.empty())
        co_return Log::Warning(LogTag, "RecognitionMidiScore midiAudioFilePath is null or empty, ", ToString());
    auto upload = co_await Game::Command<UploadAudioFileCommand>()->Execute(result.midiAudioFilePath, _snippetId);
    if (!upload.success || upload.url.empty())
        co_return Log::Error(LogTag, "RecognitionMidiScore UploadAudioFile failed, isSuccess:", upload.success,
                             " url:", upload.url, ToString());
    // Asked for only after the upload, during which the fight may have ended.
    if (auto record = Fight::Command<PostRecordCommand>())
        Forget(record->Execute(_roomId, _playId, _round, _cardId, _snippetId, Url::Encode(upload.url), result.score));
}

std::string SingingTake::ToString() const {
    return Format("roomId:{} playId:{} round:{} snippetId: {}", _roomId, _playId, _round, _snippetId);
}

} // namespace Zorvik
