/*
 * Draws one entry with its name, score, unit, place and portrait. Both kinds of row settle only
 * the place and leave the rest to Show, which keeps the entry for Data and SendUserDataToApp. The
 * portrait follows in a coroutine of its own, and the remembered address spares a reload when the
 * row is filled again with the same one.
 */
#include "GameLauncher/Views/CommonRankView/RankRow.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Views/CommonRankView/CommonRankMediator.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"

namespace GameLauncher {
namespace {

constexpr int LastMedalPlace = 3, LastRankedPlace = 50;

} // namespace

void RankRow::SendUserDataToApp() {
    if (_data.user.userId > 0) Launcher::Command<OpenUserPanelCommand>()->Execute(WriteJson(_data.user));
}

void RankRow::Show(const RankData& data, std::optional<int> place) {
    _data = data;
    Text_Name->SetText(data.user.nickname);
    Text_Num->SetText(std::to_string(data.rankValue));
    Text_Desc->SetText(CommonRankMediator::ShowUnit());
    ShowPlace(place);
    // _portraitUrl starts without a value, so on the first call even an empty address differs from
    // it and the default look is set.
    if (_portraitUrl == data.user.portrait) return;
    _portraitUrl = data.user.portrait;
    // Each load has its own token, so a slow picture for an earlier entry does not land on a
    // reused row.
    Forget(LoadPortrait(data.user.portrait, _download.Renew()));
}

void RankRow::ShowPlace(std::optional<int> place) {
    bool hasMedal = place && *place <= LastMedalPlace;
    Image_Order->Owner()->SetActive(hasMedal);
    Text_RankNum->Owner()->SetActive(place && !hasMedal);
    // Place 2 takes the sprite at index 1; the callers pass no place below 1.
    if (hasMedal)
        Image_Order->SetSprite(std::array{Sprite_RankNo1, Sprite_RankNo2, Sprite_RankNo3}[*place - 1]);
    else if (place)
        Text_RankNum->SetText(std::to_string(*place));
}

Task<> RankRow::LoadPortrait(std::string url, CancellationToken token) {
    Image_portrait->SetColor(PORTRAIT_DEFAULT_COLOR);
    Image_portrait->SetTexture(nullptr);
    auto pool = LoadBridgeImagePool::Instance();
    auto texture = co_await pool->LoadImageFromUrl(url, token, LoadBridgeImagePool::Portrait);
    // Without a texture the default tint stays. The image is tested because the row may have gone
    // during the wait.
    if (!texture || !Image_portrait) co_return;
    Image_portrait->SetTexture(texture);
    Image_portrait->SetColor({});
}

void RankItem::SetData(const RankData& data, int index) {
    Owner()->SetName(Format("Item{0}", index));
    Show(data, index + 1);
}

void RankItemSelf::SetData(const RankData& data) {
    // Ranking 50 still shows its number; 0, the default, and 51 show the text instead.
    bool isRanked = data.ranking >= 1 && data.ranking <= LastRankedPlace;
    Text_NoInRank->SetText(CommonLanguages::Get(ELanguageKey::NotRanked));
    Text_NoInRank->Owner()->SetActive(!isRanked);
    Show(data, isRanked ? std::optional(data.ranking) : std::nullopt);
}

} // namespace GameLauncher
