/*
 * Plays the ribbon for a sung result, with look, caption and sound taken from one table. SetData
 * fills in the sprites, glow, frame colour and portrait, and SingResultTween then activates the
 * object and animates it. Both the end of the sequence and Hide lead to Vanish, which also resets
 * the record banner. Ask CanShow first: SetData and PlaySoundOf look the type up with `at`, which
 * throws for a type that has no entry.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/SingResultStrip.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "Zorvik/Scripts/FightContext/Model/Data/PlayerData.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BannerEffects.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/ObtainBanner.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

namespace {

// `ribbon` and `word` name sprites, while `caption` is a text key that goes through Game::Text.
struct SingResultLook {
    const char *ribbon, *word, *caption;
    ELocalAudioName sound;
};

// None has no entry, which is how CanShow turns it down. A new result type can't be shown until it
// is added here.
const std::map<SingResultType, SingResultLook> SingResultLooks{
    {SingResultType::HighScorePass,
     {"marrow_beck_pve_move_banner_wave1", "marrow_beck_pve_text_high_score_pass", "L_BroadcastHighScore",
      ELocalAudioName::FullScore}},
    {SingResultType::SingingWin,
     {"marrow_beck_pve_move_banner_wave2", "marrow_beck_pve_text_singing_win", "L_BroadcastSingingWin",
      ELocalAudioName::SingSuccess}},
    {SingResultType::LowScorePass,
     {"marrow_beck_pve_move_banner_wave3", "marrow_beck_pve_text_low_score_pass", "L_BroadcastLowScore",
      ELocalAudioName::LowPass}},
    {SingResultType::SingingFail,
     {"marrow_beck_pve_move_banner_wave4", "marrow_beck_pve_text_singing_fail", "L_BroadcastSingingFail",
      ELocalAudioName::SingFail}},
};

constexpr Color PassedFrameColor = Color::Rgb(0xFFF77E), FailedFrameColor = Color::Rgb(0x968DB0);

} // namespace

bool SingResultStrip::CanShow(SingResultType type) { return SingResultLooks.contains(type); }

void SingResultStrip::PlaySoundOf(SingResultType type) { PlaySound(SingResultLooks.at(type).sound); }

void SingResultStrip::SetData(SingResultType type, const PlayerData& singer, bool isPassed, Held<BaseMediator> parent) {
    const auto& look = SingResultLooks.at(type);
    BannerEffects::SetSprite(SingResultBg, look.ribbon);
    BannerEffects::SetSprite(SingResultText, look.word);
    if (Caption) Caption->SetText(Game::Text(look.caption));

    // The strip is used again for other results, so the glow of an earlier one is put away before
    // the one for this type is placed.
    BannerEffects::HideChildren(SingResultBg->Owner());
    auto* glowName = type == SingResultType::SingingFail ? "TX_N_HF_Hui" : "TX_N_HF_Huang";
    if (auto glow = BannerEffects::Place(SingResultBg->Owner(), glowName))
        glow->SetActive(true);
    else
        Log::Error("演唱结果背景特效资源查找失败！");

    // The frame follows `isPassed` and not the type, so the caller must keep the two in agreement.
    SingResultUserPortraitBg->SetColor(isPassed ? PassedFrameColor : FailedFrameColor);
    ViewHelper::ConnectMediator<CommonUserPortraitMediator>(parent, SingResultUserPortraitView)
        ->Show(singer.User().portrait);
}

Sequence SingResultStrip::SingResultTween() {
    // Completing an earlier run can call its Vanish, which deactivates the object, so this has to
    // come before SetActive(true).
    Tweens::Complete(this);
    Owner()->SetActive(true);
    // Parts that move to the right start 380 units left of their rest, the others 380 units right
    // of it.
    const Vec2 offset{IsSingResultMoveToRight ? -380.f : 380.f, 0};
    const std::array parts{SingResultBg, SingResultText, SingResultUserPortraitBg};
    auto sequence = Sequence::Create(this);
    for (size_t i = 0; i < parts.size(); ++i) {
        // Stored on the first run only, while the parts still stand where the layout put them.
        // Later runs use the stored places and don't depend on where a tween left a part.
        if (_restPositions.size() == i) _restPositions.push_back(parts[i]->GetTransform()->AnchoredPosition());
        auto group = parts[i]->GetOrAdd<CanvasGroup>();
        // The parts start at 0, 0.1 and 0.2 s and take 0.4 s each, so the last is in place at 0.6
        // s. The fade-out has no such stagger.
        sequence.Insert(0.1 * i, Tweens::Slide(parts[i], _restPositions[i], 0.4).From(_restPositions[i] + offset))
            .Join(Tweens::Fade(group, 1, 0.4).From(0))
            .Insert(FadeOutTime, Tweens::Fade(group, 0, FadeOutDuration).SetEase(Ease::InQuad));
    }
    sequence.OnComplete([this] { Vanish(); });
    return sequence;
}

// Vanish is called here as well, since without a sequence under way there is nothing whose
// completion would call it.
void SingResultStrip::Hide() {
    Tweens::Complete(this);
    Vanish();
}

// With its record, whose disc would else fly out of a ribbon that has been cut short.
void SingResultStrip::Vanish() {
    if (SingResultObtainBanner) SingResultObtainBanner->ResetBanner();
    Owner()->SetActive(false);
}

} // namespace Zorvik
