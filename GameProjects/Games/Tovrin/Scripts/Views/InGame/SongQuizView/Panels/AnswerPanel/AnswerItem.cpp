/*
 * Takes one answer card through a round: SetData lays it face down with its text, Flip or
 * ShowFront turns it up, and results then recolour it. Looks change through SetOptionsType, which
 * shows one face and hides the others. The same cards serve round after round, so ResetView has to
 * undo what tweens and results left behind. Init comes first, as it binds the click, the portraits
 * and the list of texts that the other methods write to.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/AnswerPanel/AnswerItem.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"
#include "engine/core/Strings.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

void AnswerItem::Init(std::function<void(int)> onChooseAnswerCallBack) {
    _onChooseAnswerCallBack = std::move(onChooseAnswerCallBack);
    Keep(Content->Get<SongQuizCombinePointerHandler>()->OnPointerClickEvent.Subscribe([this] { OnClick(); }));
    _userPortrait.mediator = ViewHelper::BindMediator<UserPortraitMediator>(LeftPortraitView);
    _rivalPortrait.mediator = ViewHelper::BindMediator<UserPortraitMediator>(RightPortraitView);
    // Inactive texts count too, since ShowText hides the lines it has no use for.
    _answerDesTextList = AnswerDesTextContent->Owner()->GetAllInChildren<Text>(Search::IncludeInactive);
}

void AnswerItem::OnClick() {
    // The finger may have come down before the time ran out.
    if (!CanvasGroup::AllowsInteraction(*Content->Owner())) return;
    if (!_onChooseAnswerCallBack) return Log::Error("答案项未绑定回调事件:_onChooseAnswerCallBack is null");
    _onChooseAnswerCallBack(_answerItemId);
}

void AnswerItem::ResetView() {
    SetOptionsType(EnumAnswerOptionsType::DisableOptions);
    for (auto face : {DisableOptions, EnableOptions, HiddenAnswerOptions}) Board::Straighten(face);
    Board::Straighten(AnswerDesTextContent);
    DisableOptions->SetColor({});
    auto cover = HiddenAnswerOptions->Get<CanvasGroup>();
    // A fade begun by the grey look may still be running, and would pull the alpha down again
    // after it is set to 1.
    Tweens::Kill(cover);
    cover->SetAlpha(1);
    Board::Hide({cover, AnswerDesTextContent, LeftPortraitView, RightPortraitView, SpareTick});
    Content->GetTransform()->SetLocalPosition({});
    Content->SetAlpha(1);
    _isCorrect = _isGuide = false;
}

void AnswerItem::SetData(Held<AnswerItemData> data) {
    ResetView();
    // ResetView keeps the old id and cover flag, so both are replaced before the early return. An
    // empty card gets NoAnswer, which FindCard passes over.
    _answerItemId = data ? data->Id : NoAnswer;
    _isHidden = data && data->IsHidden;
    if (!data) return ShowText("[Empty Option Data]");
    ShowText(data->AnswerText.empty() ? "[缺失答案文本]" : data->AnswerText);
    _isCorrect = data->IsCorrect;
    Owner()->SetName("AnswerItemId_" + std::to_string(_answerItemId));
}

void AnswerItem::ShowText(const std::string& answerText) {
    auto lines = Split(answerText, '\n');
    // With two texts, a one-line answer hides the second, and three lines hide both.
    if (lines.size() > _answerDesTextList.size()) lines.clear();
    for (size_t i = 0; i < _answerDesTextList.size(); i++) {
        Board::Show(_answerDesTextList[i], i < lines.size());
        if (i < lines.size()) _answerDesTextList[i]->SetText(lines[i]);
    }
}

void AnswerItem::ShowFront() {
    if (_optionsType == EnumAnswerOptionsType::DisableOptions) SetOptionsType(EnumAnswerOptionsType::EnableOptions);
    Board::Show(AnswerDesTextContent);
    Board::Show(HiddenAnswerOptions, _isHidden);
}

// The back turns edge-on in 0.15 seconds, the callback swaps the faces at that moment, and the
// three front parts then turn together from 90 degrees to 0. Without the swap in between, the
// front would turn while still hidden.
Sequence AnswerItem::Flip() {
    constexpr double Half = 0.15;
    auto flip = Sequence::Create(this);
    flip.Append(Tweens::RotateX(DisableOptions, 90, Half).SetEase(Ease::InOutQuad))
        .Join(Tweens::Scale(DisableOptions, 1.05, Half))
        .Join(Tweens::Tint(DisableOptions, {0.8, 0.8, 0.8, 1}, Half))
        .AppendCallback([this] { ShowFront(); });
    for (auto front : {TransformOf(EnableOptions), TransformOf(HiddenAnswerOptions), TransformOf(AnswerDesTextContent)})
        flip.Insert(Half, Tweens::RotateX(front, 0, Half).From(90).SetEase(Ease::InOutQuad))
            .Join(Tweens::Scale(front, 1, Half).From(1.05));
    return flip;
}

void AnswerItem::SetOptionsType(EnumAnswerOptionsType type) {
    using Look = EnumAnswerOptionsType;
    constexpr Color Ink = Color::Rgb(0x2B1B45), FadedInk = Color::Rgb(0x6F6182);
    _optionsType = type;
    Board::Show(DisableOptions, type == Look::DisableOptions);
    Board::Show(GrayOptions, type == Look::GrayOptions);
    Board::Show(EnableOptions, type == Look::EnableOptions);
    Board::Show(ErrorOptions, type == Look::ErrorOptions);
    Board::Show(GreenOptions, type == Look::GreenOptions);
    for (auto& line : _answerDesTextList) line->SetColor(type == Look::GrayOptions ? FadedInk : Ink);
    // A covered answer comes into view as its card goes grey. The cover keeps its alpha of 0 until
    // ResetView.
    if (type == Look::GrayOptions) Tweens::Fade(HiddenAnswerOptions->Get<CanvasGroup>(), 0, 0.15).SetEase(Ease::Linear);
}

void AnswerItem::UpdateAnswerResult(EnumAnswerResultType result) {
    switch (result) {
    case EnumAnswerResultType::None: return;
    case EnumAnswerResultType::wrong: return SetOptionsType(EnumAnswerOptionsType::ErrorOptions);
    case EnumAnswerResultType::oops: return SetOptionsType(EnumAnswerOptionsType::GrayOptions);
    case EnumAnswerResultType::good:
    case EnumAnswerResultType::perfect: return SetOptionsType(EnumAnswerOptionsType::GreenOptions);
    }
}

void AnswerItem::UpdateAnswerPortraitResult(int64_t userId) {
    auto player = FightManager::ViewModel()->TopPanelData->GetPlayerInfoUiDataByUserId(userId);
    if (!player) return;
    Board::Show(player->IsSelf() ? LeftPortraitView : RightPortraitView);
    if (!player->IsSelf()) Board::Show(SpareTick);
    auto& portrait = player->IsSelf() ? _userPortrait : _rivalPortrait;
    // Results are marked again on each change, so a stored address means that the portrait has
    // been asked for already. An empty one is tried again next time.
    if (!portrait.url.empty()) return;
    portrait.url = player->Portrait;
    portrait.mediator->Show(player->IsSelf(), portrait.url, {});
}

void AnswerItem::ShowCorrectFinger() {
    // The order matters: a wrong card returns before the flag is touched, and the right one sets
    // it on its first call, so later timer ticks do nothing.
    if (!_isCorrect || std::exchange(_isGuide, true)) return;
    auto board = ViewHelper::GetMediator<SongQuizMediator>();
    Forget(Game::Command<ShowGuideCommand>(board->Token())
               ->Execute(GuideMediator::EGuideType::GameClickAnswer, Content->Owner(), board, {}));
}

} // namespace Tovrin
