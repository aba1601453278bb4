/*
 * Fills the keys that open a room on a level, from its table row and the player's standing on it.
 * The panel chooses the single key or the pair by the page's size. Show copies the callback into
 * each key, so Init has to come before the first update.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeButtonPanel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/LevelStanding.h"
#include "foundation/Log.h"

namespace Zorvik {

void ModeButton::Show(const LevelConfigData& level, std::function<void(const LevelConfigData&)> onClick) {
    auto standing = StandingOf(level);
    // A level may have fewer texts than the key has places; the rest stay blank.
    auto text = [&](size_t index) { return index < level.LevelText.size() ? Game::Text(level.LevelText[index]) : ""; };
    Label->SetText(text(0));
    if (TipText) TipText->SetText(standing.IsUnlocked() ? text(1) : "");
    if (LockIcon) LockIcon->SetActive(!standing.IsUnlocked());

    // -1 stands for no count: it hides the counter and doesn't grey the key, while 0 does.
    int tries = standing.surplusChallengeTimes.value_or(-1);
    ChallengeNumText->Owner()->Parent()->SetActive(standing.IsUnlocked() && tries >= 0);
    ChallengeNumText->SetText(Game::Text(LanguageKey::LeftToday) + std::to_string(tries));

    auto key = Get<ZorvUIButton>();
    key->SetGreyed(!standing.IsUnlocked() || tries == 0);
    // Holds the level by reference, so the row must outlive this handler.
    key->OnClick([&level, onClick] { onClick(level); });
}

void ModeButtonPanel::SetDataWithUpdateView(const LevelGroup& levels, SelectGameModel::EStatus status) {
    bool isBrowsing = status == SelectGameModel::EStatus::SelectLevel;
    ChallengeModeButton->Owner()->SetActive(isBrowsing && levels.size() == 1);
    ModeButtonGroup->SetActive(isBrowsing && levels.size() == 2);
    if (levels.size() == 1) return ChallengeModeButton->Show(*levels[0], _onModeButtonClick);
    if (levels.size() != 2) return Log::Error("不支持的选择模式按钮长度");
    AliveModeButton->Show(*levels[0], _onModeButtonClick);
    ConquerorModeButton->Show(*levels[1], _onModeButtonClick);
}

} // namespace Zorvik
