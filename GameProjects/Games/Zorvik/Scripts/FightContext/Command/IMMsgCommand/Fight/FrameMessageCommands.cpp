/*
 * Puts the fight's ordered messages into the frame queue under their sequence numbers, and carries
 * out what some kinds must do at once. A pause, a continue and an interrupt are queued first and
 * then handed to FightManager. The end goes the other way round: the game is resumed before the
 * push, and the push result decides between a mask and a resync.
 */
#include "Zorvik/Scripts/FightContext/Command/IMMsgCommand/Fight/FrameMessageCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveCommands.h"
#include "fightsync/Contexts/FightModel.h"
#include "fightsync/Contexts/PushCommands.h"

namespace Zorvik {

bool PushFightFrame(ZorvikFightBehavior code, int msgSeq, TBS::RawData record) {
    // Noted before the checks, so the number counts as seen even if its frame is dropped.
    FightMessageModel::Ins()->NoteMessage(msgSeq);
    // A late message, whose news a snapshot has brought already: the fight is saved or over.
    if (Fight::Model<TBS::FightModel>()->IsCompleted()) return false;
    return Fight::Command<TBS::PushRemoteCommand>()->Execute(msgSeq, int(code), std::move(record), false) ==
           TBS::PushResult::Accepted;
}

void GameOverCommand::OnMessage(const IM_GameOverInfo& info, const TIMServerMessage&) {
    auto manager = FightManager::Ins();
    // Noted early, since FightManager::Resync takes no snapshot once the model holds this info.
    FightMessageModel::Ins()->NoteGameOver(info);
    // The end may come in a pause, whose popup would lie over it.
    if (manager->IsPauseTime()) Game::Command<ClosePopupSaveViewCommand>()->Execute();
    manager->ResumeGame();
    // The mask is lowered when the end has been shown, so it goes up only for a frame that was
    // accepted. A refused one has no show and needs the snapshot instead.
    if (Push(info))
        FightManager::ShowGameMask(true, FightManager::GameOverMask, MaskType::TopMask);
    else
        manager->ResyncAfterSkip();
}

void GamePauseCommand::OnMessage(const IM_GamePauseInfo& info, const TIMServerMessage&) {
    Push(info);
    FightManager::Ins()->IMMsgPause(info);
}

void GameContinueCommand::OnMessage(const IM_GameContinueInfo& info, const TIMServerMessage&) {
    Push(info);
    FightManager::Ins()->ResumeGame({.isSyncSnapshot = true});
    if (info.userId != Game::UserId()) {
        if (info.reason == EContinueReason::cancelArchive) Game::Toast(LanguageKey::PartnerTookBackRequest);
        if (info.reason == EContinueReason::refuseArchive) Game::Toast(LanguageKey::PartnerRefusedSave);
    }
    Game::Command<ClosePopupSaveViewCommand>()->Execute();
}

void GameInterruptCommand::OnMessage(const IM_GameInterruptInfo& info, const TIMServerMessage&) {
    Push(info);
    // Other interrupt reasons get no more than the queued frame.
    if (info.reason == EInterruptReason::archive) FightManager::Ins()->ShowSaved();
}

} // namespace Zorvik
