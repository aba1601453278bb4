/*
 * Fills one cell of a series' card list: locked, or a pile whose depth tells the number of copies.
 * SetBaseData may run many times on the same cell, so each run resets everything the last card
 * left.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardSeriesDetail/PostcardSeriesDetailCardItem.h"
#include "Quillmarsh/Scripts/Utils/ImageLoaderHelper.h"

namespace Quillmarsh {

void PostcardSeriesDetailShowCardComp::SetNum(int64_t copies) {
    _num->SetText(std::to_string(copies));
    _numBg->SetActive(copies > 1);
    // The top card makes room for those beneath it.
    GetTransform()->SetSize(copies < 2 ? Vec2{257, 164} : copies == 2 ? Vec2{248, 160} : Vec2{242, 160});
}

void PostcardSeriesDetailCardItem::SetBaseData(const HttpSeriesDetailData& card) {
    _data = card;
    bool isOwned = card.number > 0;
    _sendSign->SetActive(card.canPost == 1);
    _locked->SetActive(!isOwned);
    _unlockGroup->SetActive(isOwned);
    _lanternText->Get<CanvasGroup>()->SetAlpha(isOwned ? 1 : 0.5);
    _lanternText->TryPlayLantern(card.name);

    // The pile stays hidden until the load ends, so the previous card's picture never shows under
    // the new name. Renewing the token cancels the earlier load. The pile then appears whether or
    // not the picture came.
    ShowPile(0);
    auto token = _thumbnail.Renew({Token()});
    if (isOwned)
        ImageLoaderHelper::LoadPicture(_showCardComp->LoadSuccess, nullptr, card.thumbnail, token,
                                       [this](bool) { ShowPile(_data.number); });
}

void PostcardSeriesDetailCardItem::ShowPile(int64_t copies) {
    _showCardComp->Owner()->SetActive(copies > 0);
    _showCardComp->SetNum(copies);
    _stack1->SetActive(copies >= 2);
    _stack2->SetActive(copies >= 2);
    _stack3->SetActive(copies >= 3);
}

} // namespace Quillmarsh
