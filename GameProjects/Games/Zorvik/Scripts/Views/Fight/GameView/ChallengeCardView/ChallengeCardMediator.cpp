/*
 * Fills a challenge card with its snippets and marks the one that is taken, whether by a tap here
 * or by the fight's message. RefreshView clears the choice and gives each option a click handler;
 * a tap then posts the snippet and waits for the reply. SetResult instead reads the
 * snippetSelected event from the model. Both paths end in SelectItem, whose _selectItem tells a
 * late reply that the message came first.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardMediator.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/ShowItems.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include "foundation/Log.h"

namespace Zorvik {

void ChallengeCardMediator::OnDisable() {
    ChallengeMediatorBase::OnDisable();
    // A reply that arrives after the card is disabled finds its token cancelled and marks nothing.
    _choice.Cancel();
}

void ChallengeCardMediator::RefreshView(IM_SelectSnippetInfo data, CancellationToken token, bool isResetListPos) {
    _data = std::move(data);
    ChallengeMediatorBase::RefreshView({.title = Game::Text(LanguageKey::GrabSong),
                                        .startTime = _data.startTime.value_or(0),
                                        .endTime = _data.endTime.value_or(0),
                                        .isHighlightText = true,
                                        .isPlayCountdownSound = true},
                                       _choice.Renew({token, Token()}));
    auto model = ZorvikFightModel::Ins();
    auto update = model->GetEventInfo<IM_ChallengeCardUpdateEvent>(IMEventType::challengeCardUpdate);
    // Without an update an empty one stands in, so the progress list is still drawn.
    ShowSnippetProgress(View()->SingProgressList, update ? *update : IM_ChallengeCardUpdateEvent(), token);

    if (_data.snippets.empty()) Log::Error(LogTag, "SetData IM_SingSnippetInfo is null or empty!");
    _selectItem = {};
    auto& options = View()->OptionItemList;
    // Must come before the loop: it makes the list at least as long as the snippets, so that the
    // indexes here and in SelectItem stay in range.
    ShowItems(options, _data.snippets.size());
    for (size_t i = 0; i < _data.snippets.size(); i++)
        options[i]->SetData(Self(), _data.snippets[i], update,
                            [this, option = options[i]] { Forget(OnClickChallengeItem(option)); });
    if (isResetListPos) View()->List->SetVerticalNormalizedPosition(1);
    // A pick may already be in the model. It is marked after SetData, which would otherwise
    // overwrite it, and the countdown sound is left alone.
    if (model->GetEventInfo(IMEventType::snippetSelected)) SetResult(false);
}

void ChallengeCardMediator::SetResult(bool isStopCountdown) {
    if (isStopCountdown) StopCountdownSound();
    if (_data.snippets.empty()) return Log::Error(LogTag, "SetResult _data.snippets is null or empty!");
    auto pick = ZorvikFightModel::Ins()->GetEventInfo<IM_SnippetSelectedEvent>(IMEventType::snippetSelected);
    if (!pick) return Log::Error(LogTag, "SetResult IM_SnippetSelectedEvent is null!");
    for (auto& option : View()->OptionItemList)
        if (option->SnippetId() == pick->snippetId) return SelectItem(option, pick->userId);
}

// Sung options keep their result. Of the others, the item becomes Select and the rest go back to
// Normal, for which SetStatus ignores the user.
void ChallengeCardMediator::SelectItem(Ref<ChallengeCardOptionItem> item, int64_t userId) {
    using enum ChallengeCardOptionItem::EStatus;
    _selectItem = item;
    for (size_t i = 0; i < _data.snippets.size(); i++)
        if (auto option = View()->OptionItemList[i]; !option->IsSung())
            option->SetStatus(option == item ? Select : Normal, userId);
}

Task<> ChallengeCardMediator::OnClickChallengeItem(Ref<ChallengeCardOptionItem> item) {
    if (item->Status() != ChallengeCardOptionItem::EStatus::Normal)
        co_return Log::Warning(LogTag, "onClickChallengeItem status:", int(item->Status()), " is diable click!");
    if (_selectItem) co_return Log::Warning(LogTag, "onClickChallengeItem is already have selectItem!");

    auto model = ZorvikFightModel::Ins();
    // Taken before the wait, since a refresh meanwhile renews _choice and its token would then
    // belong to the newer snippets.
    auto token = _choice.Token();
    auto reply = co_await Fight::Command<PostSnippetCommand>(token)->Execute(item->SnippetId());
    // The message may have been quicker than the reply, and it knows what the partner took.
    if (token.IsCancelled() || _selectItem) co_return;
    // A snippet that was already taken is marked too, but as the partner's. After other failures
    // nothing is marked, and the options can still be tapped.
    if (!reply.IsSuccess() && reply.ErrorCode() != HttpErrorCode::SNIPPET_BEEN_SELECTED) co_return;
    StopCountdownSound();
    SelectItem(item, reply.IsSuccess() ? Game::UserId() : model->MemberPlayerInfo->UserId());
}

} // namespace Zorvik
