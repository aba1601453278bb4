/*
 * Writes a score line and the bonuses that belong to it, with points coloured by their sign. Init
 * has to run before SetData, as it measures the height that SetData applies.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/SubScoreUI.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/core/Format.h"
#include <cmath>

namespace Tovrin {

namespace {

void ShowPlainScore(Text& text, int score) {
    text.SetText(std::to_string(score));
    text.SetColor(SongQuizViewDefines::GetScoreTextColor(score >= 0));
}

} // namespace

void SubItem::SetData(const SettlementDetail::Item& item) {
    using Reason = EnumDetailItemReasonType;
    // For a reason other than these three the name keeps its text, and just the points change.
    if (item.Reason == Reason::combo) NameText->SetText(Format("{} x{}", Game::Text(LanguageKey::Combo), item.Combo));
    if (item.Reason == Reason::difficulty) NameText->SetText(Game::Text(LanguageKey::DifficultAnswered));
    if (item.Reason == Reason::perfect) NameText->SetText(Languages::Instance()->Get("触发Perfect!"));
    ShowPlainScore(*ScoreText, item.Score);
}

void SubScoreUI::Init() {
    float row = GridLayoutGroup->CellSize().y + GridLayoutGroup->Spacing().y;
    // The template's height less one row: an offset of -80, a grid 50 high and a row of 40 + 10
    // give 80.
    _emptyHeight = std::abs(BottomArea->AnchoredPosition().y) + GridLayoutGroup->GetTransform()->Size().y - row;
    Board::Show(SubItemTemplate, false);
}

float SubScoreUI::SetData(const SettlementDetail::Item& item) {
    Board::Show(this);
    ShowPlainScore(*ScoreChangeText, item.Score);
    GetTransform()->SetSize({GetTransform()->Size().x, _emptyHeight});
    return _emptyHeight;
}

} // namespace Tovrin
