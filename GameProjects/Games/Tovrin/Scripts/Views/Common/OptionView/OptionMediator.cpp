/*
 * Runs the settings pop-up. Close button, mask, app area, exit button and back key merely set
 * _closeType; Show polls for it and alone takes the pop-up down. The switches work apart from that
 * and hand each change straight to the option command.
 */
#include "Tovrin/Scripts/Views/Common/OptionView/OptionMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Command/CommonGameCommand/OptionCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Model/AppMsgListenerModel.h"
#include "engine/tasks/Wait.h"

namespace Tovrin {

void OptionMediator::OnLoaded() {
    auto close = [this] { _closeType = ECloseType::ClickClose; };
    OnClick(View()->CloseBtn, close);
    if (View()->Mask) OnClick(View()->Mask, close);
    OnClick(View()->ExitBtn, [this] { _closeType = ECloseType::ClickExit; });
    Keep(Game::Model<AppMsgListenerModel>()->OnClickAppArea().SubscribeChanges([close](uint64_t) { close(); }));

    using namespace LanguageKey;
    BindSwitch(OptionType::Music, MusicOn, MusicOff);
    BindSwitch(OptionType::Sound, SoundOn, SoundOff);
    BindSwitch(OptionType::Vibrate, VibrationOn, VibrationOff);
}

void OptionMediator::BindSwitch(OptionType type, int onTextId, int offTextId) {
    // Turning vibration on also sends a vibration, so the user feels the effect of the switch.
    auto store = [](OptionType changed, bool isOn) {
        Game::Command<SetOptionCommand>()->Execute(changed, isOn);
        if (changed == OptionType::Vibrate && isOn) Game::Command<SetVibrateCommand>()->Execute(2);
    };
    bool isOn = Game::Command<GetOptionCommand>()->Execute(type);
    // The option's value is the index into ToggleList, so the list must keep the enum's order. A
    // list that is too short makes at() throw.
    View()->ToggleList.at(size_t(type))->Init(type, Game::Text(onTextId), Game::Text(offTextId), store, isOn);
}

Task<OptionMediator::ECloseType> OptionMediator::Show(bool isShowExitBtn, CancellationToken ct) {
    auto life = Token();
    auto view = View();
    view->ExitBtn->Owner()->SetActive(isShowExitBtn);
    // Without the exit button the panel is 105 lower; its width stays.
    view->Content->SetSize({view->Content->Size().x, isShowExitBtn ? 528.f : 423.f});

    auto either = CancellationSource::Linked({ct, life});
    co_await Quiet(Wait::Until([this] { return _closeType != ECloseType::None; }, either.Token()));
    // Read before the removal below, which ends the mediator's own token. That token is linked in
    // here, so a plain choice would otherwise look like a cancellation.
    bool wasCancelled = either.IsCancelled();
    if (!life.IsCancelled()) {
        view->Popup->Leave();
        ViewHelper::Remove(Self());
    }
    // Thrown only now, so that the pop-up is also taken down for a caller who cancelled.
    if (wasCancelled) either.Token().ThrowIfCancelled();
    co_return _closeType;
}

bool OptionMediator::OnAndroidBackPressed() {
    _closeType = ECloseType::ClickClose;
    return true;
}

} // namespace Tovrin
