/*
 * Runs the picker: it fills the tiles that the view already holds, answers taps on them, and
 * closes. A tap on a locked tile explains the lock and leaves the picker open; one on an open tile
 * selects the style, if it is not the current one, and closes. A choice goes into the saved data
 * first and then to the home.
 */
#include "Quillmarsh/Scripts/Views/HomeView/HomeStyleMediator.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/DialogView/DialogMediator.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "Quillmarsh/Scripts/Views/MainSceneViewMediator.h"

namespace Quillmarsh {

namespace {

// A style without a number of passes to reach is explained with 0.
void ExplainLock(const StyleConfig& style) {
    auto dialog = ViewHelper::LoadSubView<MainSceneViewMediator, DialogMediator>();
    Forget(dialog->SetData(Game::Text(LanguageKey::StyleLocked),
                           Game::Text(LanguageKey::PassesNeeded, style.PassesToUnlock().value_or(0))));
}

} // namespace

void HomeStyleMediator::OnLoaded() {
    auto& styles = LevelConfigHelper::Ins()->GetStyleConfig();
    auto tiles = View()->Styles->GetAllInChildren<HomeStyleItem>(Search::IncludeInactive);
    for (size_t i = 0; i < tiles.size(); i++) {
        auto tile = tiles[i];
        // Tiles beyond the styles are hidden: with 4 styles and 6 tiles, the last 2 go.
        tile->Owner()->SetActive(i < styles.size());
        if (i < styles.size()) tile->SetData(styles[i]);
        OnClick(tile->Button, [this, tile] { OnClickTile(*tile); });
    }
    OnClick(View()->Btn_Close, [this] { Forget(Close()); });
    // After the tiles, so that they show their marks this once.
    UnlockAllNewUnlock();
    Forget(View()->ShowTween(Token()));
}

void HomeStyleMediator::UnlockAllNewUnlock() {
    for (auto& style : LevelConfigHelper::Ins()->GetStyleConfig())
        if (style.IsUnlock()) GameDataHander::Ins()->OptionTipsData().AddUnlockStyle(style.Id);
}

void HomeStyleMediator::OnClickTile(const HomeStyleItem& tile) {
    if (tile.IsLock()) return ExplainLock(tile.Config());
    if (!tile.IsSelect()) Choose(tile);
    Forget(Close());
}

void HomeStyleMediator::Choose(const HomeStyleItem& tile) {
    auto data = GameDataHander::Ins();
    if (tile.IsNew()) data->OptionTipsData().AddLookStyle(tile.Config().Id);
    // Logged before SelectStyle, since it reports the style that is being left as well as the new
    // one.
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::SelectStyle, data->LevelData().LevelStyle.Value(),
                                                 tile.Type());
    data->LevelData().SelectStyle(tile.Type());
    data->Save();
    if (auto home = ViewHelper::GetMediator<HomeMediator>()) home->SwithStyle(tile.Type());
}

// CloseTween ends normally even when it is cancelled, so the token, taken before the wait, has to
// tell whether the picker is still there to remove.
Task<> HomeStyleMediator::Close() {
    auto token = Token();
    if (auto home = ViewHelper::GetMediator<HomeMediator>()) home->RefreshChangeStyleBtnState();
    co_await View()->CloseTween(token);
    if (!token.IsCancelled()) ViewHelper::Remove(Self());
}

} // namespace Quillmarsh
