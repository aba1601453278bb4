/*
 * Makes the cards from a template and colours them by the players' results. Results are stored as
 * they arrive but marked only after CanShowAnswerPortrait, so either may come first; ResetView
 * closes that gate again. Each marking starts afresh from the stored list, which makes it harmless
 * to repeat.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/AnswerPanel/ChooseAnswerGroup.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/Views/Common/GuideView/GuideMediator.h"
#include "framework/view/ViewHelper.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Tovrin {

void ChooseAnswerGroup::Init(std::function<void(int)> chooseAnswerCallBack, PlayAudioCallBack onCorrectAnswerUrls) {
    constexpr int CardCount = 4;
    _onCorrectAnswerUrls = std::move(onCorrectAnswerUrls);
    Board::Show(AnswerItemTemplate, false);
    for (int i = 0; i < CardCount; i++)
        _answerItemList.emplace_back(MethodExtension::CopyTargetComponent(AnswerItemTemplate))
            ->Init(chooseAnswerCallBack);

    auto model = FightManager::ViewModel();
    _data = model->AnswerPanelData->ChooseAnswerGroupData;
    Keep(_data->AnswerResultList.SubscribeChanges([this](auto& results) { OnResults(results); }));
    Keep(_data->LastSubject.Subscribe([this](auto& subject) {
        // An emptied subject leaves the last id standing, and so does ResetView.
        if (subject) _lastAnswerId = subject->answerId;
    }));
    Keep(model->TopPanelData->TimeCountDownUIData->MillisecondTimer.Subscribe([this](int64_t) { OfferGuide(); }));
}

void ChooseAnswerGroup::ResetView() {
    for (auto& card : _answerItemList) card->ResetView();
    ViewHelper::Remove<GuideMediator>();
    Content->SetAlpha(0);
    EnableInput(Content, false);
    _results.clear();
    _isCanShowAnswerPortrait = _hasPlayedAnswer = false;
}

void ChooseAnswerGroup::UpdateAnswerView() {
    auto& answers = _data->AnswerDataList.Value();
    // Cards beyond the last answer get no data: with two answers, the third and fourth are
    // emptied.
    for (size_t i = 0; i < _answerItemList.size(); i++)
        _answerItemList[i]->SetData(i < answers.size() ? answers[i] : nullptr);
}

void ChooseAnswerGroup::SetGrayAnswerItems() {
    for (auto& card : _answerItemList) card->SetOptionsType(EnumAnswerOptionsType::GrayOptions);
}

Ref<AnswerItem> ChooseAnswerGroup::FindCard(int answerId) const {
    for (auto& card : _answerItemList)
        if (card->AnswerItemId() == answerId && answerId != AnswerItem::NoAnswer) return card;
    return {};
}

void ChooseAnswerGroup::CanShowAnswerPortrait() {
    _isCanShowAnswerPortrait = true;
    MarkResults();
}

void ChooseAnswerGroup::OnResults(const std::vector<AnswerResultStruct>& results) {
    _results = results;
    MarkResults();
    for (auto& result : results) {
        if (_hasPlayedAnswer || result.UserId != RoomInfoModel::UserId()) continue;
        // The sounds don't wait for the reveal. The flag is set only by a list with something in
        // it, so a result that comes without sounds leaves the way open for a later one.
        _hasPlayedAnswer = result.AudioList && !result.AudioList->empty();
        if (_hasPlayedAnswer) _onCorrectAnswerUrls(*result.AudioList);
    }
}

void ChooseAnswerGroup::MarkResults() {
    using enum EnumAnswerResultType;
    if (!_isCanShowAnswerPortrait) return;
    // This greys every card, so it must run before the right one turns green. If the user chose 2
    // and 3 was right, all go grey, 2 shows the error or stays grey, and 3 ends green.
    PlayRespondAnimation();
    for (auto& result : _results) {
        if (auto chosen = FindCard(result.CommitAnswerId)) chosen->UpdateAnswerPortraitResult(result.UserId);
        if (result.UserId != RoomInfoModel::UserId() || (result.Result != wrong && result.Result != oops)) continue;
        if (auto right = FindCard(result.CorrectAnswerId)) right->SetOptionsType(EnumAnswerOptionsType::GreenOptions);
    }
}

void ChooseAnswerGroup::PlayRespondAnimation() {
    // With no results yet, the cards keep their look instead of going grey.
    if (_results.empty()) return;
    SetGrayAnswerItems();
    for (auto& result : _results)
        if (auto chosen = FindCard(result.CommitAnswerId)) chosen->UpdateAnswerResult(result.Result);
}

void ChooseAnswerGroup::OfferGuide() {
    constexpr int64_t PatienceMs = 6000;
    auto model = FightManager::ViewModel();
    auto clock = model->TopPanelData->TimeCountDownUIData;
    if (!clock->IsCountdownRunning() || model->ScoreBoardData->IsSelfSettlementDetail()) return;
    // At 6000 the guide still waits; at 6001 it is offered. This runs on each change of the timer,
    // and the card itself sees to it that the guide comes once.
    if (clock->GetAnswerDuration() <= PatienceMs) return;
    for (auto& card : _answerItemList) card->ShowCorrectFinger();
}

} // namespace Tovrin
