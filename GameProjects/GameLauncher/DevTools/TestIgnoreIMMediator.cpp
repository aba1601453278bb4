/*
 * Builds the checklist from declared command types, lays the stored marks over it and hands the
 * running game's TIMService the actions to ignore. A change of one mark goes through
 * OnMarksChanged, which saves and then sends; the toggle for all actions only sends, so it is not
 * remembered. Rows find their entry in _dataList by index, so the list is sorted before the view
 * learns its count.
 */
#include "GameLauncher/DevTools/TestIgnoreIMMediator.h"
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "engine/io/Preferences.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include "kit/bridge/im/TIMService.h"
#include <algorithm>

namespace GameLauncher {

using namespace Kesto::Kit::TIM;

namespace {

std::string IgnoreTypeKey() { return "IgnoreIMType" + Launcher::Model<GameStartParamsModel>()->GameName(); }

std::vector<IgnoreIMData> Load() {
    auto json = Preferences::GetText(IgnoreTypeKey());
    if (json.empty()) {
        Log::Warning("TestIgnoreIMMediator", "Load not find save key:" + IgnoreTypeKey());
        return {};
    }
    return OrDefault(std::vector<IgnoreIMData>(), [&] { return ReadJson<std::vector<IgnoreIMData>>(json); });
}

// Takes a copy, so dropping the unmarked entries leaves the checklist whole. An action that is
// missing from the store simply counts as unmarked when Show reads it back.
void Save(std::vector<IgnoreIMData> all) {
    std::erase_if(all, [](auto& data) { return !data.isIgnore; });
    Preferences::SetText(IgnoreTypeKey(), WriteJson(all));
    Preferences::Save();
}

IgnoreIMData GetDataByCommandAttribute(const TIMCommandAttribute& attribute) {
    auto& action = attribute.Action;
    // "room_gift_send" has its second underscore at 9, so "send" is shown. With no underscore the
    // first find gives npos, npos + 1 wraps to 0, and the second search fails as well; with none
    // or one, the whole action is shown.
    size_t second = action.find('_', action.find('_') + 1);
    return {action, second == action.npos ? action : action.substr(second + 1),
            attribute.ProcessorType ? std::string(attribute.ProcessorType->Name()) : ""};
}

} // namespace

void TestIgnoreIMMediator::OnLoaded() {
    auto view = View();
    Keep(view->ResetBtn->Clicked.Subscribe([this] { OnClickResetBtn(); }));
    Keep(view->ExpandBtn->Clicked.Subscribe([this] {
        _isExpand = !_isExpand;
        UpdateExpand();
    }));
    if (view->CloseBtn) Keep(view->CloseBtn->Clicked.Subscribe([this] { ViewHelper::Remove(Self()); }));
    Keep(view->IgnoreAllIMToggle->ValueChanged.Subscribe([this](bool) { SetIgnoreTypeToService(); }));
    // No rows yet: Show sets the count once _dataList is filled.
    view->IgnoreTypeList->Init(0, [this](int index) { return RenderItem(index); });
}

void TestIgnoreIMMediator::Show(const TypeList& types) {
    for (auto& declared : types) {
        auto* attribute = declared.Find<TIMCommandAttribute>();
        if (!attribute || attribute->Action.empty() || !declared.type->DerivesFrom<TIMCommand<>>()) continue;
        // Several commands may share an action, but it gets one row, from the first of them. This
        // keeps imType unique, which the matching of stored marks relies on, and lets Show run
        // again without doubling entries.
        if (!IsHaveImAction(attribute->Action)) _dataList.push_back(GetDataByCommandAttribute(*attribute));
    }
    // A stored action that no command declares any more matches nothing here, and is gone from the
    // store after the next Save.
    for (auto& saved : Load())
        for (auto& data : _dataList)
            if (data.imType == saved.imType) data.isIgnore = saved.isIgnore;
    // Groups the actions by processor and sorts by action within a group. Those without a
    // processor have an empty name and come first.
    std::ranges::sort(_dataList, {}, [](auto& data) { return std::tie(data.processType, data.imType); });

    View()->IgnoreTypeList->SetCount(_dataList.size());
    UpdateExpand();
    SetIgnoreTypeToService();
}

bool TestIgnoreIMMediator::IsHaveImAction(const std::string& action) const {
    return std::ranges::find(_dataList, action, &IgnoreIMData::imType) != _dataList.end();
}

Ref<ListCell> TestIgnoreIMMediator::RenderItem(int index) {
    auto row = View()->IgnoreTypeList->NewCell();
    row->Get<IgnoreTypeItem>()->Show(_dataList.at(index), [this, index](bool isIgnore) {
        _dataList.at(index).isIgnore = isIgnore;
        OnMarksChanged();
    });
    return row;
}

void TestIgnoreIMMediator::OnClickResetBtn() {
    for (auto& data : _dataList) data.isIgnore = false;
    // Set silently, or its handler would send a list of its own; OnMarksChanged sends once, after
    // everything is cleared. The rows on screen need the Refresh to show the cleared marks.
    View()->IgnoreAllIMToggle->SetIsOnWithoutNotify(false);
    View()->IgnoreTypeList->Refresh();
    OnMarksChanged();
}

void TestIgnoreIMMediator::OnMarksChanged() {
    Save(_dataList);
    SetIgnoreTypeToService();
}

// Sends the complete list each time, so unmarking an action needs no call of its own: it is just
// absent from the next list. With one of three actions marked, one is sent, or all three while the
// toggle for all is on. Between games there is no service, and nothing happens.
void TestIgnoreIMMediator::SetIgnoreTypeToService() {
    auto game = Launcher::GameContext();
    auto service = game ? game->GetService<TIMService>() : nullptr;
    if (!service) return;
    std::vector<std::string> actions;
    for (auto& data : _dataList)
        if (data.isIgnore || View()->IgnoreAllIMToggle->IsOn()) actions.push_back(data.imType);
    service->SetIgnoredActions(std::move(actions));
}

// Show calls this as well, so the panel starts collapsed. The button's text names what the next
// click will do, not the present state.
void TestIgnoreIMMediator::UpdateExpand() {
    View()->IgnoreAllIMToggle->Owner()->SetActive(_isExpand);
    View()->IgnoreTypeList->Owner()->SetActive(_isExpand);
    View()->ExpandBtnText->SetText(_isExpand ? "收起" : "展开");
}

} // namespace GameLauncher
