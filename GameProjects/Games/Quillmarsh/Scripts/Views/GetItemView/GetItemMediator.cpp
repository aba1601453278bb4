/*
 * Shows one prize in a pop-up and removes it once the player has closed it. SetData fills the part
 * of the view that fits the type, starts its entrance and waits for the close key, which does no
 * more than set _isClose. A postcard takes two stages: the tap opens it, then DrawPostCard shows
 * its face with a song and flies it to its target.
 */
#include "Quillmarsh/Scripts/Views/GetItemView/GetItemMediator.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "Quillmarsh/Scripts/Utils/ImageLoaderHelper.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/layout/GridGroup.h"

namespace Quillmarsh {
namespace {

void PlayPrizeSnippet(Held<AudioClip> clip) {
    constexpr int LongestMs = 4500, FadeMs = 200;
    // Counts whole seconds, up to 4500 ms: a clip of 3.7 s plays to 3000, one of 10 s to 4500.
    int end = std::min(int(clip->Length()) * 1000, LongestMs);
    Game::Command<PlayMusicSegmentCommand>()->Execute(clip, 0, end, {}, FadeMs, FadeMs);
}

} // namespace

void GetItemMediator::OnLoaded() {
    OnClick(View()->Btn_Close, [this] { _isClose = true; });
    // Both start transparent, so that nothing flashes up before the entrance.
    View()->Mask->SetAlpha(0);
    View()->Center->SetAlpha(0);
    // The entries that the view already holds are used first, hidden ones too.
    _getItems = View()->GetItems->GetAllInChildren<GetItem>(Search::IncludeInactive);
}

Task<> GetItemMediator::SetData(GetItemType type, Prize prize, CancellationToken token) {
    // Indexed by GetItemType, so the order has to match that enum.
    constexpr int Titles[] = {LanguageKey::WonEnergy, LanguageKey::WonPostcard, LanguageKey::WonItems};
    // The waits below take this token and not the caller's, whose end must still lead to the
    // removal of the pop-up.
    auto life = Token();
    auto view = View();
    _isClose = false;
    view->Text_Title->SetText(Game::Text(Titles[int(type)]));
    view->Text_Tip->SetText(
        Game::Text(type == GetItemType::Postcard ? LanguageKey::TapToOpen : LanguageKey::TapToContinue));
    view->InfiniteEnergy->SetActive(type == GetItemType::InfiniteEnergy);
    view->Postcard->SetActive(type == GetItemType::Postcard);
    view->GetItems->SetActive(type == GetItemType::ItemList);

    if (type == GetItemType::Postcard) {
        Forget(view->ShowPostCardTween(life));
        // The close key covers the screen. Any lifted finger would not do: one has just opened the pop-up.
        co_await Wait::Until([this] { return _isClose; }, life);
        co_await DrawPostCard(std::get<PostcardData>(prize));
    } else if (type == GetItemType::InfiniteEnergy) {
        view->Text_InfiniteEnergyTime->SetText(std::get<std::string>(prize));
        Forget(view->ShowInfiniteEnergyTween(life));
    } else {
        RefreshList(std::get<std::string>(prize));
        Forget(view->ShowGetItemsTween(life));
    }
    // After a postcard _isClose is still true, so no second tap is needed. The caller's
    // cancellation ends the wait normally; it is thrown after the removal.
    co_await Wait::Until([this, token] { return _isClose || token.IsCancelled(); }, life);
    ViewHelper::Remove(Self());
    token.ThrowIfCancelled();
}

void GetItemMediator::RefreshList(std::string_view items) {
    auto counts = LevelConfigHelper::GetItemsDictionaryByString(items);
    // Four entries make two rows of two; any other number goes three to a row.
    View()->GetItems->Get<GridGroup>()->SetColumns(counts.size() == 4 ? 2 : 3);
    // The list grows but never shrinks. Surplus entries are hidden, so there is one for each count
    // in the loop at the end.
    while (_getItems.size() < counts.size())
        _getItems.push_back(Instantiate(View()->GetItemTemplate, View()->GetItems));
    for (size_t i = 0; i < _getItems.size(); ++i) _getItems[i]->Owner()->SetActive(i < counts.size());
    auto entry = _getItems.begin();
    for (auto& [type, count] : counts) (*entry++)->SetData(type, count);
}

Task<> GetItemMediator::DrawPostCard(PostcardData card) {
    constexpr double ShownSeconds = 3.25, LandingSeconds = 0.4;
    auto life = Token();
    auto view = View();
    // An empty record replaces a missing one, so the steps below need no null check.
    auto preloaded = card.postcardData ? card.postcardData : Held(std::make_shared<PreloadPostcard>());
    view->Center->Owner()->SetActive(false);
    view->Text_Tip->Owner()->SetActive(false);
    {
        if (preloaded->clip) PlayPrizeSnippet(preloaded->clip);
        // Stops the song when the block is left, which is after the flight or when a wait is
        // cancelled.
        Subscription song([] {
            if (auto stop = Game::Command<StopMusicCommand>()) stop->Execute();
        });
        ShowFace(*preloaded);
        co_await Wait::Seconds(ShownSeconds, life);
        co_await view->ShowFlyPostcardTween(life, card.flyWorldPos);
    }
    view->Mask->Owner()->SetActive(false);
    view->PostcardBtnEffect->GetTransform()->SetPosition(card.flyWorldPos);
    view->PostcardBtnEffect->Owner()->SetActive(true);
    // Gives the effect time to show before SetData removes the pop-up.
    co_await Wait::Seconds(LandingSeconds, life);
}

HttpDetailsData GetItemMediator::BuildDetailData(const std::optional<HttpPostcardInfoResponse>& info) {
    if (!info) return {.templateId = 1};
    return {.templateId = info->templateId, .postcardPic = info->postcardPic, .lyricTxt = info->lyricTxt};
}

void GetItemMediator::ShowFace(const PreloadPostcard& card) {
    auto face = View()->PostcardDetailItem;
    auto detail = BuildDetailData(card.info);
    face->Owner()->SetActive(true);
    auto style = face->SetStyle(detail.templateId);
    // A template that yields no style falls back to the first, as a card without info does.
    if (!style) style = face->SetStyle(1);
    style->ShowAddress(false);
    style->Lyric->SetText(detail.lyricTxt);
    // The picture that came with the level needs no network.
    style->LoadSuccess->SetTexture(card.texture);
    style->LoadSuccess->Owner()->SetActive(bool(card.texture));
    style->LoadHole->SetActive(!card.texture);
    // Loads a picture when none was preloaded and the details name one.
    if (!card.texture && !detail.postcardPic.empty())
        ImageLoaderHelper::LoadPicture(style->LoadSuccess, style->LoadHole, detail.postcardPic, Token());
    face->PlayDrawPostcardAnim();
}

} // namespace Quillmarsh
