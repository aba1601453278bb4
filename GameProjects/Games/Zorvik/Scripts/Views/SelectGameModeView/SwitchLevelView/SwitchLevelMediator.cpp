/*
 * Shows the levels in a popup list and answers with the one picked, or null when it is closed.
 * Show flattens the groups into rows, and the list then asks CellAt for each row by index. A tap
 * runs a check before it answers, while the mask, the close button and the back key go through
 * Close.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/SwitchLevelView/SwitchLevelMediator.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchChecks.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/LevelStanding.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SwitchLevelView/LevelItems.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Zorvik {

void SwitchLevelMediator::OnLoaded() {
    Keep(View()->MaskBtn->Clicked.Subscribe([this] { Close(); }));
    View()->CloseBtn->OnClick([this] { Close(); });
    View()->SwitchLevelList->Init(0, [this](int index) { return CellAt(index); });
    View()->PopupAnim->Init();
}

Task<const LevelConfigData*> SwitchLevelMediator::Show(LevelGroups groups, CancellationToken token) {
    // The rows must be ready before the count is set, because CellAt reads them by index.
    InitData(groups);
    View()->SwitchLevelList->SetCount(_rows.size());
    try {
        co_return co_await Attach(Ask(View()->PopupAnim, nullptr), token);
    } catch (const CancelledError&) {
        // On cancellation the popup is removed here, unless its view has already gone, and the
        // error still reaches the caller.
        if (View()) ViewHelper::Remove(Self());
        throw;
    }
}

void SwitchLevelMediator::InitData(const LevelGroups& groups) {
    if (groups.empty()) Log::Error("SwitchLevelMediator", "InitData levelGroupDataDictionary is null or empty!");
    LevelGroup challenges, endless;
    for (auto& group : groups)
        for (auto* level : group) (IsEndless(*level) ? endless : challenges).push_back(level);
    // Each kind is sorted by LevelID, so the order of the incoming groups does not affect the
    // list.
    for (auto* levels : {&challenges, &endless}) std::ranges::sort(*levels, {}, &LevelConfigData::LevelID);
    _rows.clear();
    AddRows("Challenge", challenges, _CHALLENGE_GROUP_ITEM_COUNT);
    AddRows("Endless", endless, _ENDLESS_GROUP_ITEM_COUNT);
}

void SwitchLevelMediator::AddRows(const std::string& kind, const LevelGroup& levels, size_t inARow) {
    // The title is added even when there are no levels of this kind.
    _rows.push_back({kind + "ModeTitle"});
    for (size_t index = 0; index < levels.size(); ++index) {
        // A new row starts at every multiple of inARow: seven challenges at three a row give rows
        // of 3, 3 and 1 after the title.
        if (index % inARow == 0) _rows.push_back({kind + "ItemGroup"});
        _rows.back().levels.push_back(levels[index]);
    }
}

Ref<ListCell> SwitchLevelMediator::CellAt(int index) {
    auto& row = _rows.at(index);
    auto cell = View()->SwitchLevelList->NewCell(row.templateName);
    // Only titles have no levels, since AddRows puts a level into each group row as soon as it is
    // made.
    if (!row.levels.empty())
        cell->Get<LevelItemGroup>()->SetData(row.levels, [this](auto& level) { Forget(Pick(&level)); });
    return cell;
}

Task<> SwitchLevelMediator::Pick(const LevelConfigData* level) {
    // If the check refuses the level, nothing is answered and the list stays open for another
    // pick.
    if (co_await Game::Command<CheckEnableTeamUpCommand>(Token())->Execute(level, false, Self())) Answer(level);
}

bool SwitchLevelMediator::OnAndroidBackPressed() {
    Close();
    return true;
}

void SwitchLevelMediator::Close() {
    // Closing again after an answer does nothing, so a second tap cannot answer twice.
    if (!IsAnswered()) Answer(nullptr);
}

} // namespace Zorvik
