/*
 * Draws the guide vocal's key in one of three activities, idle, loading or playing, with the uses
 * left and the price of the next one. State changes pass through Show, which works everything out
 * afresh from the two prop records, the heard flag and the activity. A change in the player's
 * stock goes only through ShowPrice, as the count of uses left does not depend on it.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingGuideVocalBtn.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/tasks/Wait.h"

namespace Zorvik {

namespace {

Held<PropData> OwnGuideProp() {
    auto model = ZorvikFightModel::Ins();
    if (!model || !model->SelfPlayerInfo) return nullptr;
    return model->SelfPlayerInfo->GetPropData(ZorvikPropType::marrowbeckGuide);
}

} // namespace

void SingingGuideVocalBtn::Init(std::function<Task<>()> clickGuideVocalEvent) {
    Get<ZorvUIButton>()->OnClickAwait(std::move(clickGuideVocalEvent));
    _propChanges = ZorvikFightModel::Ins()->PropNumChangeEvent.Subscribe([this](int64_t) { OnPropNumChanged(); });
}

void SingingGuideVocalBtn::SetData(const IM_PlayerPropInfo& guideProp, const IM_PlayerPropInfo& guidePropFree,
                                   bool isAlreadyUsed) {
    _guideProp = guideProp;
    _guidePropFree = guidePropFree;
    _isAlreadyUsed = isAlreadyUsed;
    // Keeps the current activity, so that new data during the playing does not take the voice
    // print away.
    Show(_activity);
}

void SingingGuideVocalBtn::SetVoicePrint(bool isShow) {
    // From the first playing on the snippet counts as heard, so the key stays usable even if that
    // was the last use. SetVoicePrint(false) does not take this back.
    if (isShow) _isAlreadyUsed = true;
    Show(isShow ? Activity::Playing : Activity::None);
}

// Spent free uses are added so that the total does not shrink as they go. With 1 free use left, 1
// spent and 3 paid ones allowed by the level it is 5; after one paid use UsesLeft gives 5 - 1 - 1
// = 3.
int SingingGuideVocalBtn::UsesInAll() const {
    auto model = ZorvikFightModel::Ins();
    int paid = model && model->LevelData ? model->LevelData->GetMaxNumOfPlay(ZorvikPropType::marrowbeckGuide) : 0;
    return _guidePropFree.availableNum + _guidePropFree.usedNum + paid;
}

void SingingGuideVocalBtn::Show(Activity activity) {
    _activity = activity;
    _loading->SetActive(activity == Activity::Loading);
    _voicePrint->SetActive(activity == Activity::Playing);
    _caption->SetActive(activity == Activity::None);
    Get<ZorvUIButton>()->SetGreyed(!IsEnableUse());
    _enableUseCountBg->SetActive(activity == Activity::None && !_isAlreadyUsed);
    _enableUseCountText->SetText(Game::Text(LanguageKey::GuideVocalsLeft, std::max(UsesLeft(), 0), UsesInAll()));
    ShowPrice();
}

void SingingGuideVocalBtn::ShowPrice() {
    constexpr Color inStock, noneInStock = Color::Rgb(0xFF644B);
    // Free uses go first: while one is left the free count shows, afterwards the item's price. A
    // heard snippet or a key without uses shows neither.
    bool isOnOffer = !_isAlreadyUsed && UsesLeft() > 0, isFree = _guidePropFree.availableNum > 0;
    _freeCountText->Owner()->SetActive(isOnOffer && isFree);
    _freeCountText->SetText(Game::Text(LanguageKey::FreeGuideVocals, _guidePropFree.availableNum));
    _itemCountParent->SetActive(isOnOffer && !isFree);
    // Having none in stock colours the price but does not grey the key, since UsesLeft counts the
    // permitted uses and not the stock.
    for (auto& text : {_itemCountTip, _itemCountText})
        text->SetColor(_guideProp.availableNum > 0 ? inStock : noneInStock);
    if (isOnOffer && !isFree && !_itemIcon->GetTexture()) Forget(LoadItemIcon());
}

void SingingGuideVocalBtn::OnPropNumChanged() {
    auto prop = OwnGuideProp();
    // A disabled key skips the news; its stock is set again with the next SetData.
    if (!prop || !ActiveAndEnabled()) return;
    _guideProp.availableNum = prop->AvailableNum();
    ShowPrice();
}

Task<> SingingGuideVocalBtn::LoadItemIcon() {
    auto token = Token();
    // Right after a snapshot the host has yet to tell the picture.
    co_await Wait::Until([] { return OwnGuideProp() && !OwnGuideProp()->Icon().empty(); }, token);
    auto icon = co_await LoadBridgeImagePool::Instance()->LoadImageFromUrl(OwnGuideProp()->Icon(), token);
    _itemIcon->SetTexture(icon);
    // Without a picture the icon stays hidden, and its missing texture makes the next ShowPrice
    // that needs it try again.
    _itemIcon->SetEnabled(bool(icon));
}

} // namespace Zorvik
