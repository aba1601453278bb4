/*
 * Drives the sprite pick from the first selection to the confirmed one. A selection reaches
 * OnCharacterSelected, which updates the detail, starts the preview with its sounds and tells the
 * server. The key and the end of the countdown share OnSureClick, which reads the choice back from
 * the preview. _isConfirmed closes the choice while a confirmation is out or accepted, and
 * renewing _voice or _choosing retires the work begun for an earlier selection.
 */
#include "Tovrin/Scripts/Views/SelectCharacterView/SelectCharacterMediator.h"
#include "GameLauncher/Command/TRTCCommand/Audio/AudioByIdCommands.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Tovrin/Scripts/FightContext/Command/FightCommands.h"
#include "Tovrin/Scripts/FightContext/Command/Request/FightRequestCommands.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ExitCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "kits/json/JsonExtension.h"
#include <algorithm>

namespace Tovrin {

void SelectCharacterMediator::OnLoaded() {
    auto view = View();
    _choice = FightManager::SongFightContext()->GetModel<ChooseCharacterModel>();
    _elfNameMediator = ViewHelper::ConnectMediator<ElfNameMediator>(Self(), view->ElfNameView);
    view->StaticText->SetText(Game::Text(LanguageKey::PickYourSprite));
    SetConfirmed(false);
    LoadCharacterDatas();
    OnClick(view->BackButton, [this] { Forget(OnBackClick()); });
    OnClick(view->SureButton, [this] { Forget(OnSureClick()); });
    view->InitPlayAnim();
    view->ViewOpenAnim->PlayTransitionAnimation();
}

void SelectCharacterMediator::OnEnable() {
    auto& pick = _choice->SelectSpriteData();
    auto countdown = View()->SliderCountDownSlider;
    countdown->StartCountdownUntil(pick.selectEndTime / 1000);
    // The key and the countdown may both fire: whichever comes second finds _isConfirmed set and
    // returns.
    _countdownEnd = countdown->OnCountdownFinished.Subscribe([this] { Forget(OnSureClick()); });
    PlaySound(EAudioName::Normal_Transition);
    Game::Command<PreloadTRTCAudiosCommand>()->Execute(WriteJson(pick.audioUrls));
}

void SelectCharacterMediator::OnDisable() {
    // The subscription goes first, so nothing that the reset raises can reach OnSureClick.
    _countdownEnd = {};
    if (auto view = View()) view->SliderCountDownSlider->ResetCountdown();
}

void SelectCharacterMediator::LoadCharacterDatas() {
    auto characters = _choice->GetCharactersByCodes(_choice->GetPlayerElf().value_or(std::vector<int>()));
    if (characters.empty()) {
        Log::Error("数据异常, 选择精灵数据位空");
        return Forget(CloseBrokenGame());
    }
    auto idOf = [](auto& sprite) { return sprite->Id; };
    // The callback keeps its own copy of the list, as it outlives this method. The result of the
    // search is not checked, so the id must belong to a sprite handed to InitCharacterItems.
    View()->InitCharacterItems(characters, [this, characters, idOf](int id, bool isFirst) {
        OnCharacterSelected(*std::ranges::find(characters, id, idOf), isFirst);
    });
    // The highest id counts as the newest: of 3, 8 and 5, the sprite with 8 is preselected.
    auto newest = std::ranges::max(characters, {}, idOf);
    View()->UpdateSelectionState(newest->Id);
    View()->ShowCharacterDetail(*newest, *_elfNameMediator);
}

void SelectCharacterMediator::OnCharacterSelected(Held<const ElfSpriteTable> character, bool isFirst) {
    if (_isConfirmed) return;
    View()->ShowCharacterDetail(*character, *_elfNameMediator);
    Forget(PlayCharacterSelectFeedback(character, isFirst));
    auto token = _choosing.Renew({Token()});
    Forget(FightManager::SongFightContext()->GetCommand<SelectedSpriteCommand>(token)->Execute(character->Id, false));
}

Task<> SelectCharacterMediator::PlayCharacterSelectFeedback(Held<const ElfSpriteTable> character, bool isFirst) {
    auto preview = View()->ElfControl;
    preview->Init(character->Code, std::vector{EElfAnimationType::_idle, EElfAnimationType::_selected_skill});
    preview->SetDefaultAnimation(EElfAnimationType::_idle);
    preview->PlayAnimation(EElfAnimationType::_selected_skill, true);

    StopSelectSound();
    auto token = _voice.Renew({Token()});
    // The first selection skips the switching sound, so its voice starts at once.
    if (!isFirst)
        co_await Game::Command<PlayTRTCLocalSoundCommand>(token)->Execute(EnumName(EAudioName::PickRolePage_Switch),
                                                                          {});
    // When B is tapped during A's switching sound, StopSelectSound cancels A's token before it
    // stops that sound. A's call therefore ends without a voice, and B's goes on.
    if (!token.IsCancelled()) PlaySound(character->VoicePickRes);
}

void SelectCharacterMediator::StopSelectSound() {
    // First, or stopping the switching sound would let its voice begin.
    _voice.Cancel();
    Game::Command<StopTRTCLocalSoundByTypeCommand>()->Execute(EAudioType::ElfSound);
    StopSound(EAudioName::PickRolePage_Switch);
}

void SelectCharacterMediator::StopAllSound() {
    StopSelectSound();
    View()->SliderCountDownSlider->PauseCountdown();
    View()->SliderCountDownSlider->Owner()->SetActive(false);
    for (auto sound :
         {EAudioName::Normal_CountdownTimer, EAudioName::Normal_CountdownOver, EAudioName::Normal_Transition})
        StopSound(sound);
}

Task<> SelectCharacterMediator::OnSureClick() {
    if (_isConfirmed) co_return;
    int spriteId = _choice->GetElfIdByCode(View()->ElfControl->ElfCode());
    // No id for the sprite in the preview: nothing is sent and the key stays usable.
    if (spriteId == 0) co_return;
    auto token = Token();
    // Set before the request, so that a second tap or the end of the countdown cannot send another
    // while this one is pending.
    SetConfirmed(true);
    bool isAccepted = co_await SendConfirm(spriteId, token);
    token.ThrowIfCancelled();
    // A refused confirmation opens the choice again, for the tiles as well as the key.
    if (!isAccepted) co_return SetConfirmed(false);

    co_await Wait::Seconds(1, token);
    // Counted after the pause, so a rival who arrives during that second is included. With one
    // user in the room the change animation plays; with two it is left out.
    bool hasRivalPicked = FightManager::RoomInfoModel()->UserInfos().size() >= 2;
    if (!hasRivalPicked) View()->PlayChangeAnim();
}

Task<bool> SelectCharacterMediator::SendConfirm(int spriteId, CancellationToken token) {
    LoadingHold loading(this);
    // Shares its source with OnCharacterSelected, so sending the confirmation cancels a selection
    // request still under way.
    auto command = FightManager::SongFightContext()->GetCommand<SelectedSpriteCommand>(_choosing.Renew({token}));
    auto result = co_await command->Execute(spriteId, true);
    co_return result.IsSuccess();
}

void SelectCharacterMediator::SetConfirmed(bool isConfirmed) {
    _isConfirmed = isConfirmed;
    View()->UpdateSureButtonState(isConfirmed);
}

bool SelectCharacterMediator::OnAndroidBackPressed() {
    Forget(OnBackClick());
    return true;
}

Task<> SelectCharacterMediator::OnBackClick() {
    auto token = Token();
    auto closedBy = co_await Game::Command<OpenOptionCommand>(token)->Execute(true, Self());
    // Closing the options in another way leaves the pick as it was.
    if (closedBy != OptionMediator::ECloseType::ClickExit) co_return;
    // Leaving takes a second consent, the first button of this box. EndFightCommand is then
    // started without the screen's token, so its run is not tied to this screen.
    if (co_await Game::Command<ExitMidwayCommand>(token)->Execute() == EMessageBoxClickType::ClickBtn1)
        Game::Command<EndFightCommand>()->Execute(EnumQuitGameReasonType::exitGame);
}

} // namespace Tovrin
