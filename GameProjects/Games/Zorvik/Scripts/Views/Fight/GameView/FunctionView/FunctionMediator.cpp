/*
 * Runs the keys at the foot of the fight. OnLoaded binds them and sets up the microphone, and
 * RefreshView then fills the prop keys from the fight model and decides whether they show. A
 * change in a prop's number comes back through RefreshView, which also brings the seats and the
 * table up to date once no prop is in use. The chat key waits for a choice from the panel and
 * sends it on as a quick line or an emote, each reported before it is sent.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/ReportCommands.h"
#include "GameLauncher/Command/CommonGameCommand/CommonApiCommands.h"
#include "GameLauncher/Common/BasePanel/PanelModel.h"
#include "GameLauncher/Common/Emotion/EmoteData.h"
#include "GameLauncher/Common/Emotion/SendChatCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/BridgeCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/PressedByBackKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/PropBtnItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/OpenGameSettingPanelCommand.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardMediator.h"
#include "engine/core/Json.h"
#include <algorithm>

namespace Zorvik {

namespace {

// The order matters: RefreshView gives the first type to the first PropBtnItem under PropBtnList,
// and so on. With fewer than three items its `at` throws.
constexpr std::array PropsOnTheBar{ZorvikPropType::marrowbeckSwap, ZorvikPropType::hammer, ZorvikPropType::eraser};

// Props need the card-playing phase, outside the beginner's guide, and a turn that belongs to this
// user. Before a turn has been announced the answer is no.
bool MayUseProps(const ZorvikFightModel& model) {
    if (model.IsNewGuide || model.FightProcess != ZorvikProcess::PlayCard) return false;
    auto turn = model.GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard);
    return turn && turn->userId == Game::UserId();
}

void ReportShortcutOrEmotionBusiness(const std::string& type, const std::string& text) {
    Json report(Json::Object{
        {"userId", Game::UserId()}, {"action", "marrowbeckPve_text_click"}, {"text", text}, {"type", type}});
    Game::Command<ReportBusinessCommand>()->Execute(report.Write());
}

// An emote is reported by its number written as text. Nobody waits for the sending, so a failure
// changes nothing here.
void SendEmote(const EmoteData& emote) {
    ReportShortcutOrEmotionBusiness(emote.type, std::to_string(emote.emoteId));
    Forget(Game::Command<PostEmoteCommand>()->Execute(emote.emoteId, ZorvikFightModel::Ins()->RoomId(),
                                                      EGameName::Zorvik, emote.type));
}

} // namespace

void FunctionMediator::OnLoaded() {
    auto model = ZorvikFightModel::Ins();
    // Inactive items must be found too, or the positions would no longer match PropsOnTheBar.
    _propBtnItems = View()->PropBtnList->GetAllInChildren<PropBtnItem>(Search::IncludeInactive);
    View()->Btn_Setting->OnClick([this] { OnClickSettingBtn(); });
    View()->Btn_Chat->OnClick([this] { Forget(OnClickChatBtn()); });
    View()->Btn_Microphone->OnClick([this] { OnClickMicrophoneBtn(); });
    Keep(View()->Btn_ClosePropDescBubble->Clicked.Subscribe([this] { OnClickClosePropDescBtn(); }));
    Keep(model->PropNumChangeEvent.SubscribeChanges([this](int64_t) { RefreshView(true); }));

    InitMicrophone();
    RefreshView(false);
    // Hidden whatever RefreshView decided, so the props first appear with a later refresh.
    View()->PropBtnList->SetActive(false);
}

void FunctionMediator::RefreshView(bool isPropStateChange) {
    auto model = ZorvikFightModel::Ins();
    for (size_t i = 0; i < PropsOnTheBar.size(); ++i) {
        auto prop = model->SelfPlayerInfo ? model->SelfPlayerInfo->GetPropData(PropsOnTheBar[i]) : nullptr;
        _propBtnItems.at(i)->Owner()->SetActive(bool(prop));
        if (prop) _propBtnItems[i]->SetData(prop);
    }
    // An open description may belong to a prop that has just changed or gone.
    OnClickClosePropDescBtn();

    // Asked after the items have received their new data. While one is still in use, seats and
    // table are left as they are.
    if (isPropStateChange && std::ranges::none_of(_propBtnItems, [](auto& item) { return item->IsUsing(); })) {
        FightScreens::Seats()->RefreshView(Token());
        // Follows the seats' refresh, so that a timer running after it is stopped while a prop
        // takes effect.
        if (model->IsUsingProp) FightScreens::Seats()->StopTimer();
        FightScreens::Table()->ResetPlayCardGuide();
    }
    View()->PropBtnList->SetActive(MayUseProps(*model));
}

void FunctionMediator::ShowPropDesc(float x, const std::string& propDesc, const std::string& propName) {
    View()->Text_PropDesc->SetText(propDesc);
    View()->Text_PropName->SetText(propName);
    // Only x follows the key: a bubble at (1, 5, 0) called with 3 moves to (3, 5, 0).
    Vec3 position = View()->PlayerPropDesc->Position();
    View()->PlayerPropDesc->SetPosition({x, position.y, position.z});
    View()->PlayerPropDesc->Owner()->SetActive(true);
    // Shown and hidden together with the bubble, so it takes taps only while there is something to
    // close.
    View()->Btn_ClosePropDescBubble->Owner()->SetActive(true);
}

void FunctionMediator::OnClickClosePropDescBtn() {
    View()->PlayerPropDesc->Owner()->SetActive(false);
    View()->Btn_ClosePropDescBubble->Owner()->SetActive(false);
}

void FunctionMediator::OnClickSettingBtn() {
    // They are those of the whole fight, also while a card covers the table.
    Fight::Command<OpenGameSettingPanelCommand>()->Execute(FightScreens::Game()->Parent(), true);
}

// Goes from the top down: first whatever PressTopmost can press, then open panels, for which false
// leaves the key unhandled here, and only then the settings.
bool FunctionMediator::OnAndroidBackPressed() {
    if (PressedByBackKey::PressTopmost()) return true;
    if (Launcher::Model<PanelModel>()->PanelCount() > 0) return false;
    OnClickSettingBtn();
    return true;
}

Task<> FunctionMediator::OnClickChatBtn() {
    // Taken before the wait, so the sending afterwards is bound to the same token.
    auto token = Token();
    auto choice = co_await Game::Command<OpenEmotionPanelCommand>(token)->Execute();
    // Empty data means that nothing was chosen.
    if (choice.data.empty()) co_return;
    if (choice.type == EEmotionType::Shortcut) {
        co_await SendShortcut(choice.data, choice.groupName, token);
    } else if (choice.type == EEmotionType::Emotion) {
        // Data that yields no emote is dropped without a report.
        if (auto emote = ReadJson<std::optional<EmoteData>>(choice.data)) SendEmote(*emote);
    }
}

// Reports the line first, so it counts even if the sending fails. The line shows over the user's
// own seat only once the chat has accepted it.
Task<> FunctionMediator::SendShortcut(std::string text, std::string groupName, CancellationToken token) {
    ReportShortcutOrEmotionBusiness(groupName, text);
    auto& fight = Game::Model<SeatModel>()->Fight();
    if (!fight) co_return;
    int code = co_await Game::Command<SendChatCommand>(token)->Execute(fight->roomId, fight->imGroupId, text);
    // After a cancellation the screens below must not be touched, even if the line was sent.
    if (code != 0 || token.IsCancelled()) co_return;
    // Either set of seats may be absent, so each is checked.
    for (auto& seats : {FightScreens::Seats(), FightScreens::ChallengeSeats()})
        if (seats) seats->ShowShortcut(text, Game::UserId());
    FightScreens::Pick()->ShowShortcut(text, Game::UserId());
}

} // namespace Zorvik
