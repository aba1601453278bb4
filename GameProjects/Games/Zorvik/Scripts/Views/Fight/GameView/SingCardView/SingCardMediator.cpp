/*
 * Runs the choice of a song snippet: one of the players allowed to choose picks an option, and the
 * others watch. A refresh stores the offer, starts the title and countdown, builds the options,
 * and restores a pick that the fight model already knows. A click posts the choice and marks it
 * once the server accepts. The click and the countdown share the token of _choice, which ends with
 * the caller's token, with the mediator's, or when the view is disabled.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardMediator.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightNewGuideManager.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/ShowItems.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Zorvik {

void SingCardMediator::OnDisable() {
    ChallengeMediatorBase::OnDisable();
    _choice.Cancel();
}

void SingCardMediator::RefreshView(const IM_SelectSnippetInfo& data, CancellationToken token) {
    _data = data;
    _isEnableSelect = std::ranges::count(data.availableUserIds, Game::UserId()) > 0;
    // Comes before the pick is restored below, so that SelectItem can silence the countdown sound
    // of a choice already made.
    ShowChooser(_choice.Renew({token, Token()}));

    if (data.snippets.empty()) Log::Error(LogTag, "SetData IM_SingSnippetInfo is null or empty!");
    // Clears the pick of the former offer; a pick left standing would make every click on the new
    // options be refused.
    SelectItem({});
    auto& options = View()->SingCardOptionItemList;
    ShowItems(options, data.snippets.size());
    for (size_t i = 0; i < data.snippets.size(); i++)
        options[i]->SetData(data.snippets[i], _isEnableSelect,
                            [this, option = options[i]] { Forget(OnClickSongItem(option)); });
    if (ZorvikFightModel::Ins()->GetEventInfo(IMEventType::snippetSelected)) SetResult();
}

void SingCardMediator::ShowChooser(CancellationToken token) {
    std::string portrait;
    if (_data.availableUserIds.empty())
        Log::Error(LogTag, "SetData availableUserIds is null or empty!");
    else
        portrait = PortraitOf(_isEnableSelect ? Game::UserId() : _data.availableUserIds.front());
    ShowUserPortrait(portrait, View()->SingSelectedPortraitView);
    ChallengeMediatorBase::RefreshView(
        {.title = Game::Text(_isEnableSelect ? LanguageKey::ChooseYourSong : LanguageKey::PartnerChooses),
         .portrait = portrait,
         .startTime = _data.startTime.value_or(0),
         .endTime = _data.endTime.value_or(0),
         .isHighlightText = _isEnableSelect,
         .isPlayCountdownSound = _isEnableSelect},
        token);
}

void SingCardMediator::SetResult() {
    if (_data.snippets.empty()) {
        Log::Error(LogTag, "SetResult _data.snippets is null or empty!");
        return SelectItem({});
    }
    auto pick = ZorvikFightModel::Ins()->GetEventInfo<IM_SnippetSelectedEvent>(IMEventType::snippetSelected);
    if (!pick) return Log::Error(LogTag, "SetResult IM_SnippetSelectedEvent is null!");
    // If no option has the picked id, the selection stays as it was.
    for (auto& option : View()->SingCardOptionItemList)
        if (option->SnippetId() == pick->snippetId) return SelectItem(option);
}

void SingCardMediator::SelectItem(Ref<SingCardOptionItem> item) {
    _selectItem = item;
    View()->ShowPick(item);
    // Clearing the selection leaves the sound alone, since the choice is still open.
    if (item) StopCountdownSound();
}

Task<> SingCardMediator::OnClickSongItem(Ref<SingCardOptionItem> item) {
    auto model = ZorvikFightModel::Ins();
    if (model->IsNewGuide) {
        StopCountdownSound();
        // In the guide the manager handles the choice, and nothing is posted from here.
        co_return Forget(FightNewGuideManager::Ins()->OnClickSelectSnippetBtn(item->Data()));
    }
    if (!_isEnableSelect) co_return Log::Warning(LogTag, "onClickSongItem is diable click!");
    if (_selectItem) co_return Log::Warning(LogTag, "onClickSongItem is already have selectItem!");

    // Taken before the wait, so the reply is judged by the choice it was posted for. A refused or
    // cancelled post marks nothing, and the player can click again.
    auto token = _choice.Token();
    auto reply = co_await Fight::Command<PostSnippetCommand>(token)->Execute(item->SnippetId());
    if (reply.IsSuccess() && !token.IsCancelled()) SelectItem(item);
}

} // namespace Zorvik
