/*
 * Fills the panel of one player on the singing page: portrait, songs sung, give-up buttons and the
 * loudness at which the other one is heard. SetData binds it to a user and has to come first,
 * since volume, speaking status and result strip go by _userId. Buttons and slider end in
 * ChooseVolume, which applies the value through SetVolume and then saves it. OnDisable ends the
 * speaking subscription and sets the audio back to full.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardPlayer.h"
#include "GameLauncher/Command/CommonBridgeCommand/ConvertTextS2TCommand.h"
#include "GameLauncher/Command/CommonBridgeCommand/ReportCommands.h"
#include "GameLauncher/Command/TRTCCommand/User/RoomUserCommands.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/ShowItems.h"
#include "engine/core/Json.h"
#include "engine/ui/layout/Layout.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include "kits/extensions/TextObjectExtension.h"
#include "kits/savedata/SaveDataService.h"
#include <algorithm>

namespace Zorvik {

namespace {

using Kesto::Kit::SaveData::SaveDataService;

constexpr auto MemberInitVolumeKey = "G_058", MemberVolumeSaveKey = "ZorvikMemberVolume",
               MemberVolumeFile = "OptionTable";
// Volumes are whole numbers from 0 to FullVolume; the slider takes shares from 0 to 1.
constexpr int FullVolume = 100, VolumeStep = 10;

int SavedMemberVolume() {
    // Three sources, the later ones winning: 50, the config row, the saved choice.
    int volume = 50;
    if (auto* row = Game::Model<Tables>()->TbGlobalConfig.GetOrDefault(MemberInitVolumeKey))
        volume = int(std::lrint(row->Values));
    else
        Log::Error("SingerCardPlayer", "not find member init volume key:", MemberInitVolumeKey);
    auto saves = Game::Service<SaveDataService>();
    if (!saves->Contains(MemberVolumeSaveKey, MemberVolumeFile)) return volume;
    return saves->GetData(MemberVolumeSaveKey, MemberVolumeFile, volume);
}

std::vector<std::string> SongsSungBy(int64_t userId, const Held<IM_SingerCardUpdateEvent>& update) {
    if (!update) return {};
    auto sung = std::ranges::find(update->sungSongs, userId, &IM_SungSongInfo::userId);
    return sung == update->sungSongs.end() ? std::vector<std::string>() : sung->names;
}

} // namespace

void SingerCardPlayer::Awake() {
    _voiceAddBtn->OnClick([this] { ChooseVolume(_voiceVolume + VolumeStep); });
    _voiceMinusBtn->OnClick([this] { ChooseVolume(_voiceVolume - VolumeStep); });
    // Rounded: a share of 0.734 gives 73. SetVolume moves the slider without notifying, or this
    // would call itself.
    Keep(_voiceVolumnSlider->ValueChanged.Subscribe(
        [this](float share) { ChooseVolume(int(std::lrint(share * FullVolume))); }));
}

void SingerCardPlayer::OnEnable() {
    // Hidden until a speaking status arrives.
    _voicePrintEffect->SetActive(false);
    if (auto listen = Game::Command<AddTRTCUserSpeakingStatusChangedEvent>()) {
        _speaking = listen->Execute(
            [this](int userId, bool /*isVad*/, bool hasVolume) { OnUserSpeakingStatusChanged(userId, hasVolume); });
    }
}

void SingerCardPlayer::OnDisable() {
    _speaking = {};
    // The volume is set on the room's audio, not on this panel, and would outlast it. With _userId
    // still 0 there is nobody to set it for.
    auto setVolume = Game::Command<SetTRTCRemoteAudioVolumeCommand>();
    if (setVolume && _userId != 0) setVolume->Execute(int(_userId), FullVolume);
}

void SingerCardPlayer::SetData(const Kesto::Kit::DataStruct::User& user, Held<IM_SingerCardUpdateEvent> cardUpdateEvent,
                               Held<BaseMediator> parent, bool isChangeTurn) {
    bool isOwn = user.userId == Game::UserId();
    // A new user loads the volume; a refresh with the same one keeps what was chosen.
    if (std::exchange(_userId, user.userId) != user.userId) _voiceVolume = isOwn ? FullVolume : SavedMemberVolume();
    _parent = parent;
    ViewHelper::ConnectMediator<CommonUserPortraitMediator>(parent, _userPortraitView)->Show(user.portrait, {}, true);
    ShowSongs(SongsSungBy(_userId, cardUpdateEvent));

    _voiceBg->SetActive(!isOwn);
    if (!isOwn) {
        // The give-up buttons are for the own player; SetGiveUpBtnText switches them on that
        // panel.
        _giveUpBtn->Owner()->SetActive(false);
        _alreadyGiveUpBtn->Owner()->SetActive(false);
    }
    // Sent even if equal, because OnDisable may have set the audio to full while _voiceVolume
    // stayed.
    SetVolume(_voiceVolume, false);
    // So SetResult reports a change made in this turn.
    if (isChangeTurn) _isClickVolumnBtn = false;
}

void SingerCardPlayer::ShowSongs(const std::vector<std::string>& names) {
    _recognizeCount->SetText(std::to_string(names.size()) + Game::Text(LanguageKey::SongsSung));
    auto& labels = _recognizeSongNameList;
    ShowItems(labels, names.size());
    for (size_t i = 0; i < names.size(); ++i) {
        labels[i]->SetText("《" + Game::Command<ConvertTextS2TCommand>()->Execute(names[i]) + "》");
        Kesto::Kit::Extension::UGUI::TextObjectExtension::MiddleEllipsis(labels[i]);
    }

    // The names are written in any case, but the list scrolls only when their number has changed.
    size_t before = std::exchange(_beforeRecognizeCount, names.size());
    if (names.size() == before) return;
    // Before the scrolling, which depends on the height of the content.
    Layout::Rebuild(labels.front()->GetTransform()->Parent());
    // A grown list goes to its end, a shorter one back to its start.
    _recognizeSongList->SetVerticalNormalizedPosition(names.size() > before ? 0 : 1);
}

Task<> SingerCardPlayer::ShowMemberResult(SingResultType type, CancellationToken token) {
    auto player = ZorvikFightModel::Ins()->GetPlayerData(_userId);
    // A task already done, so it doesn't hold up a caller that waits for several ribbons.
    if (!player || !SingResultStrip::CanShow(type)) return CompletedTask();
    _miniSingResultView->SetData(type, *player, type != SingResultType::SingingFail, _parent.lock());
    SingResultStrip::PlaySoundOf(type);
    return _miniSingResultView->SingResultTween().Wait(token, OnCancel::Finish);
}

void SingerCardPlayer::SetResult() {
    // Silent unless the volume was touched in this turn. A volume of 70 is reported as 0.700,
    // under the id of the one who chose it.
    if (!_isClickVolumnBtn) return;
    Json report(Json::Object{{"userId", Game::UserId()},
                             {"action", "marrowbeckPve_singerpkVioce_change"},
                             {"vioce_percent", Format("{:.3f}", double(_voiceVolume) / FullVolume)}});
    Game::Command<ReportBusinessCommand>()->Execute(report.Write());
}

void SingerCardPlayer::SetVolume(int volume, bool isCheckEqual) {
    // From 95 a step up gives 105, hence 100. The next step equals _voiceVolume, and nothing is
    // sent.
    volume = std::clamp(volume, 0, FullVolume);
    _voiceAddIcon->SetAlpha(volume < FullVolume ? 1 : 0.5f);
    _voiceMinusIcon->SetAlpha(volume > 0 ? 1 : 0.5f);
    if (isCheckEqual && volume == _voiceVolume) return;
    _voiceVolume = volume;
    _voiceVolumnSlider->SetValueWithoutNotify(float(volume) / FullVolume);
    Game::Command<SetTRTCRemoteAudioVolumeCommand>()->Execute(int(_userId), volume);
}

void SingerCardPlayer::ChooseVolume(int volume) {
    SetVolume(volume, true);
    _isClickVolumnBtn = true;
    // The clamped value, not the argument. One key serves for all mates, so the next one starts
    // with it.
    Game::Service<SaveDataService>()->SetData(MemberVolumeSaveKey, _voiceVolume, MemberVolumeFile);
}

// Both buttons get the same action; OnClickGiveUpBtn itself tells a first click from a later one.
void SingerCardPlayer::SetClickGiveUpEvent(std::function<void()> action) {
    _giveUpBtn->OnClick(action);
    _alreadyGiveUpBtn->OnClick(action);
}

void SingerCardPlayer::SetGiveUpBtnText(const std::string& text, bool isAlreadyGiveUp) {
    _giveUpBtn->Owner()->SetActive(!isAlreadyGiveUp);
    _alreadyGiveUpBtn->Owner()->SetActive(isAlreadyGiveUp);
    _giveUpBtnText->SetText(text);
    _alreadyGiveUpBtnText->SetText(text);
}

void SingerCardPlayer::OnUserSpeakingStatusChanged(int userId, bool hasVolume) {
    auto model = ZorvikFightModel::Ins();
    if (!model || userId != int(_userId)) return;
    auto player = model->GetPlayerData(_userId);
    // Sound alone is not enough: with the voice closed, or a player the model doesn't know, the
    // effect stays off.
    _voicePrintEffect->SetActive(hasVolume && player && player->IsVoiceOpen);
}

} // namespace Zorvik
