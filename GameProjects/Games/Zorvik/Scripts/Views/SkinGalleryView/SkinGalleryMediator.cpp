/*
 * Runs the gallery screen in its two layouts, of which one is active at a time. Lists go from the
 * model to the shown layout's scroll panel, and choices come back through the callbacks set in
 * Bind. The selection lives in the model's skins as IsSelected, so it outlasts a change of page;
 * what is to be shown as selected passes through Select. OnLoaded must run first, then ReLoadData
 * picks the layout and page and starts the entrance. Work that waits for the server looks at
 * View() again before it touches the screen.
 */
#include "Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryMediator.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "Zorvik/Scripts/GameContext/RedPointNodeDefine.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyManager.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryView.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace {

using SkinTag = SkinGalleryMediator::Tag;

// Gives the first match in list order, or null. Any tag but cat searches the cards.
template <class Test> Held<DB_SkinItem> FirstSkin(const SkinGalleryModel& model, SkinTag tag, Test test) {
    for (auto& skin : tag == SkinTag::cat ? model.CatSkinItemDataList() : model.CardSkinItemDataList())
        if (test(*skin)) return skin;
    return nullptr;
}

Held<DB_SkinItem> SelectedSkin(const SkinGalleryModel& model, SkinTag tag) {
    return FirstSkin(model, tag, [](auto& skin) { return skin.IsSelected; });
}

Held<DB_SkinItem> SkinOfId(const SkinGalleryModel& model, SkinTag tag, const std::string& id) {
    return FirstSkin(model, tag, [&](auto& skin) { return skin.ConfigId() == id; });
}

SkinTag TagWithNews() {
    bool newCats = ZorvLobbyManager::GetRedPointNum(RedPointNodeDefine::ZorvHome_Gallery_CatSkin) > 0;
    bool newCards = ZorvLobbyManager::GetRedPointNum(RedPointNodeDefine::ZorvHome_Gallery_CardSkin) > 0;
    // News on both pages, or on neither, opens the cats; only news on the cards alone opens the
    // cards.
    return newCards && !newCats ? SkinTag::card : SkinTag::cat;
}

void CloseGallery() { ZorvLobbyController::ExecuteSkinGalleryViewCommand(false); }

} // namespace

void SkinGalleryMediator::OnLoaded() {
    auto view = View();
    _model = Game::Model<SkinGalleryModel>();
    // The content stays hidden and deaf to input until Enter, so a half-filled screen is not seen.
    SetDisable({.isShow = false});
    Bind(view->Gallery);
    Bind(view->DressUp);
    view->Gallery->BackpackButton->OnClick(
        [] { ZorvLobbyController::ExecuteOpenBackpackCommand(EBackpackPageType::LimitDressUp); });

    // The lists are handed over before the selection, because Select asks the scroll panel whether
    // it holds the skin.
    Keep(_model->OnDataRefresh().SubscribeChanges([this](int) {
        ShowLists();
        SetDefaultSelectItem();
    }));
    Keep(Launcher::Model<ApplicationFocusModel>()->IsFocus().SubscribeChanges([this](bool isFocus) {
        if (isFocus) Forget(RefreshDataOnFocus());
    }));
}

void SkinGalleryMediator::OnDestroy() {
    // When the game closes, the red dots may have gone before the screen.
    if (_model && ZorvLobbyManager::RedPointModel()) _model->ClearRedPointByTag(Tag::all);
}

// Called once for each layout. The callbacks reach the layout through Shown(), so they act on
// whichever is active when they run.
void SkinGalleryMediator::Bind(Ref<SkinGalleryLayout> layout) {
    layout->TopPanel->Init([this](Tag tag) { ShowTag(tag); },
                           [this] { View()->GalleryTotalBuffInfoPanel->Show(_model->DbCardStatus()); });
    layout->ReturnButton->OnClick(CloseGallery);
    layout->AboutPanel->Init([this](Ref<LeftBuffItem> badge) { View()->GalleryBuffInfoBubblePanel->Show(badge); },
                             [this](Held<DB_SkinItem> skin) { return Use(skin); },
                             [this](Held<DB_SkinItem> skin) { return CancelUse(skin); });
    layout->ScrollViewPanel->Init([this](Held<DB_SkinItem> skin) { Select(skin); }, [this](Tag tag) { ShowTag(tag); });
    Keep(View()->SafeAreaUseAppRect->AppRect().Subscribe(
        [layout](const Rect& shown) { layout->ScrollViewPanel->SetSafeArea(shown.height); }));
}

Ref<SkinGalleryLayout> SkinGalleryMediator::Shown() const {
    return _skinViewType == EnumSkinViewType::DressUp ? View()->DressUp : View()->Gallery;
}

Task<> SkinGalleryMediator::ReLoadData(EnumSkinViewType skinViewType, Tag forceTagType) {
    // This has to be set first, since Shown() decides by it in the lines below.
    _skinViewType = skinViewType;
    for (auto& layout : {View()->Gallery, View()->DressUp}) layout->Owner()->SetActive(layout == Shown());
    ShowLists();
    ShowTag(forceTagType == Tag::all ? TagWithNews() : forceTagType);
    // The pictures take that long.
    co_await Wait::Frames(2, Token());
    // The entrance is not awaited, so the caller goes on while the animation still plays.
    Forget(Enter());
}

Task<> SkinGalleryMediator::Enter() {
    SetDisable({.isShow = true});
    PlaySound(ELocalAudioName::PageOpen);
    co_await Wait::Seconds(Shown()->GalleryTransitionAnim->PlayAnimation(), Token());
    // From here on the back key works; before that OnAndroidBackPressed ignores it.
    _isInitView = true;
}

void SkinGalleryMediator::SetDisable(Appearance appearance) {
    auto content = View()->Content;
    // The flag becomes an alpha of 0 or 1. Input follows isShow unless the caller sets
    // interactable apart.
    content->SetAlpha(appearance.isShow);
    EnableInput(content, appearance.interactable);
}

bool SkinGalleryMediator::OnAndroidBackPressed() {
    if (!_isInitView) return true;
    // The bonus pop-up takes the first press, and the gallery closes on the next.
    if (auto bonuses = View()->GalleryTotalBuffInfoPanel; bonuses->Owner()->ActiveSelf())
        bonuses->Hide();
    else
        CloseGallery();
    return true;
}

void SkinGalleryMediator::ShowLists() {
    Shown()->ScrollViewPanel->SetData(_model->CatSkinItemDataList(), _model->CardSkinItemDataList());
}

// Tabs, swipes and the opening all come here. After a swipe the scroll panel already has this tag,
// so ChangeTagType returns at once and the slider is not moved again.
void SkinGalleryMediator::ShowTag(Tag tag) {
    _curTagType = tag;
    Shown()->TopPanel->UpdateView(tag);
    Shown()->ScrollViewPanel->ChangeTagType(tag);
    SetDefaultSelectItem();
}

// A list that has just come has no selection.
void SkinGalleryMediator::SetDefaultSelectItem() {
    // The order is the skin already selected on this page, then the one worn, then the first in
    // the list. An empty list gives null, which empties the about panel.
    auto skin = SelectedSkin(*_model, _curTagType);
    if (!skin) skin = WornSkin(_curTagType);
    Select(skin ? skin : FirstSkin(*_model, _curTagType, [](auto&) { return true; }));
}

Held<DB_SkinItem> SkinGalleryMediator::WornSkin(Tag tag) const {
    if (tag == Tag::cat) {
        auto cat = FirstSkin(*_model, tag, [](auto& skin) { return skin.Status == EnumEIllustrationStatus::Using; });
        auto& wornId = _model->DressUpCatId().Value();
        // The model names a worn cat that no skin in the list shows as worn. That is logged, and
        // the caller falls back to the first cat.
        if (!cat && !wornId.empty()) Log::Error(this, "设置默认猫失败,没有找到对应的CatId:", wornId);
        return cat;
    }
    // Several cards may wear outfits; the first one found in the list counts. An outfit that is
    // not in the list is logged and the search goes on with the next card.
    for (auto& card : _model->DbCardStatus()) {
        if (card.OutfitId.empty()) continue;
        if (auto outfit = SkinOfId(*_model, tag, card.OutfitId)) return outfit;
        Log::Error(this, "设置默认卡牌失败,没有找到对应的 OutfitId:", card.OutfitId);
    }
    return nullptr;
}

void SkinGalleryMediator::Select(Held<DB_SkinItem> skin) {
    // With null the model keeps the selection it has, and only the about panel is emptied.
    if (skin) _model->UpdateSetSelected(skin);
    Shown()->AboutPanel->SetData(skin && Shown()->ScrollViewPanel->IsIncludeSkinItem(*skin) ? skin : nullptr);
    // The redraw comes last, so that the cells read the IsSelected that has just changed.
    Shown()->ScrollViewPanel->UpdateScrollView();
}

Task<> SkinGalleryMediator::Use(Held<DB_SkinItem> skin) {
    // The skin's own type picks the request, not the current page, which may change while the
    // request runs.
    auto request = skin->IllustrationType == Tag::cat ? ZorvLobbyController::RequestIllustrationCatUseCommand
                                                      : ZorvLobbyController::RequestIllustrationCardUseCommand;
    if (!co_await request(skin->DecorationId, skin->ConfigId(), _skinViewType)) co_return;
    Game::Toast(LanguageKey::UseSucceeded);
    // The screen may have closed during the request. The toast is shown either way, the selection
    // only if there is still a view.
    if (View()) SetDefaultSelectItem();
}

Task<> SkinGalleryMediator::CancelUse(Held<DB_SkinItem> skin) {
    // A cat can only be replaced by another, so this is refused before anything is sent.
    if (skin->IllustrationType != Tag::card) co_return Log::Error(this, "猫咪皮肤不能取消使用");
    if (!co_await ZorvLobbyController::RequestIllustrationCardCancelUseCommand(skin->ConfigId(), _skinViewType))
        co_return;
    Game::Toast(LanguageKey::UseCancelled);
    if (View()) SetDefaultSelectItem();
}

// The host's backpack may have changed what is worn.
Task<> SkinGalleryMediator::RefreshDataOnFocus() {
    // Held across the request, because the answer may replace the lists. The same skin is then
    // found again by its id.
    auto before = SelectedSkin(*_model, _curTagType);
    if (!co_await ZorvLobbyController::RequestGetIllustrationsCommand(_skinViewType, Tag::all) || !View()) co_return;
    ShowLists();
    if (auto same = before ? SkinOfId(*_model, _curTagType, before->ConfigId()) : nullptr) same->IsSelected = true;
    auto newlyWorn = [](auto& skin) { return skin.IsNew && skin.Status == EnumEIllustrationStatus::Using; };
    // A cat that is both new and worn takes over the selection from the one kept above. Otherwise
    // the earlier choice stays, even if another cat is now worn.
    if (auto cat = FirstSkin(*_model, Tag::cat, newlyWorn)) _model->UpdateSetSelected(cat);
    SetDefaultSelectItem();
}

} // namespace Zorvik
