/*
 * Shows one postcard face: it picks the design, fills in the texts and loads the picture. Each
 * SetDetailData renews the token that the loads share, so a face works for one copy at a time. An
 * unopened received copy takes a longer path, with song, sparkles and a second callback. Preview
 * events later switch the address of whichever design is current.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailItem.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioService.h"
#include "Quillmarsh/Scripts/Utils/ImageLoaderHelper.h"
#include "engine/tasks/TaskSource.h"
#include "kits/downloads/DownloadCollectionService.h"
#include "kits/extensions/TaskExtension.h"

namespace Quillmarsh {

Ref<PostcardStyle> PostcardDetailItem::SetStyle(int64_t templateId) {
    _currentStyle = nullptr;
    // Designs are numbered from 1. For templateId 2 the second is switched on and the others off;
    // for 0 or 4 all go off and the result is null.
    for (int number = 1; auto& style : {_card1, _card2, _card3}) {
        bool isChosen = number++ == templateId;
        style->Owner()->SetActive(isChosen);
        if (isChosen) _currentStyle = style;
    }
    return _currentStyle;
}

void PostcardDetailItem::SetDetailData(const HttpDetailsData& copy, bool isPreview, Held<HttpReceivedData> row,
                                       std::function<void(bool)> loadedFinish) {
    auto token = _loads.Renew({Token()});
    _status = copy.status;
    // An empty function would throw when called, so a stand-by that does nothing takes its place.
    if (!loadedFinish) loadedFinish = [](bool) {};
    auto style = SetStyle(copy.templateId);
    _loading->SetActive(bool(style));
    // Without a design the callback comes within this very call, and Load never runs, so the row
    // keeps its status.
    if (!style) return loadedFinish(false);

    style->Lyric->SetText(copy.lyricTxt);
    style->SetAddress(copy, token);
    style->ShowAddress(ShowsAddress(isPreview));
    Forget(Load(copy.postcardPic, row, std::move(loadedFinish), token));
}

Task<> PostcardDetailItem::Load(std::string pictureUrl, Held<HttpReceivedData> row,
                                std::function<void(bool)> loadedFinish, CancellationToken token) {
    TaskSource<bool> picture;
    // Started before the song is awaited, so both downloads run side by side.
    ImageLoaderHelper::LoadPicture(_currentStyle->LoadSuccess, _currentStyle->LoadHole, pictureUrl, token,
                                   [picture](bool isThere) { picture.Complete(isThere); });
    // Remembered first, because the next step changes the status that it is taken from.
    bool isFirstOpening = row && row->status == PostcardStatus::Unopened;
    // At once, for the player may not wait for the song.
    if (isFirstOpening) row->status = PostcardStatus::Opened;
    // Waits for the download, not for the song to end: the picture is revealed as the music
    // starts.
    if (isFirstOpening && !row->beat.snippetUrl.empty()) co_await PlaySnippet(row->beat.snippetUrl, token);
    bool isThere = co_await Attach(picture.Task(), token);

    _loading->SetActive(false);
    _drawEffect->Owner()->SetActive(false);
    loadedFinish(isThere);
    if (!isFirstOpening) co_return;

    PlayDrawPostcardAnim();
    bool isCancelled = co_await Kesto::Kit::Extension::TaskExtension::ToTask(_drawEffect, token);
    // The second call means that the sparkles have run out. If the face was disabled or given
    // another copy, it is left out.
    if (!isCancelled) loadedFinish(isThere);
}

Task<> PostcardDetailItem::PlaySnippet(std::string url, CancellationToken token) {
    constexpr int FadeMs = 200;
    auto download = std::make_shared<DownloadData>(url, ResourceType::AudioClip, "audio");
    Downloads files{download};
    co_await Game::Service<DownloadCollectionService>()->DownloadParallel(files, {}, token);
    // A failed song is no reason to hold back the card: the download is cleared and Load goes on.
    if (!download->IsSuccess()) co_return download->Clear();

    _snippetDownload.Take(download, _snippet);
    // The fraction is cut off before the multiplication, so a length of 12.7 gives 12000.
    AudioService::Ins()->PlayMusicSegment(_snippet, 0, int(_snippet->Length()) * 1000, {}, FadeMs, FadeMs);
}

void PostcardDetailItem::PlayDrawPostcardAnim() {
    // Switching off first matters when the effect is already on, since switching on again would
    // then change nothing.
    _drawEffect->Owner()->SetActive(false);
    _drawEffect->Owner()->SetActive(true);
}

void PostcardDetailItem::OnEnable() {
    _previews = DataEventListener::Hander()->Register<PreviewPostcardInfoEvent>(
        [this](auto& event) { OnPreviewPostcardInfoEvent(event); });
}

void PostcardDetailItem::OnDisable() {
    _previews = {};
    _loads.Cancel();
    _snippetDownload.Drop(_snippet);
}

void PostcardDetailItem::OnPreviewPostcardInfoEvent(const PreviewPostcardInfoEvent& event) {
    // No design is current before the first copy, or after one with an unknown design number.
    if (!_currentStyle) return;
    if (event.isPlayAnimate)
        _currentStyle->FadeAddress(ShowsAddress(event.isPreview));
    else
        _currentStyle->ShowAddress(ShowsAddress(event.isPreview));
}

} // namespace Quillmarsh
