/*
 * Turns rewards into cards and shows them with a sound and the pop-up animation. ReLoadStageData
 * copies the template for each reward and starts AsyncShowView, which plays the whole collected
 * list, earlier cards included. The mask and the continue button don't hide the view themselves:
 * they send the lobby command. A card's own button leads to the place where its skin can be used.
 */
#include "Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardMediator.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardView.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void ReceiveAwardMediator::OnLoaded() {
    for (auto& mask : View()->CloseMaskButtons)
        Keep(mask->Clicked.Subscribe([] { ZorvLobbyController::ExecuteReceiveAwardViewCommand(false); }));
    View()->ContinueButton->OnClick([this] { Continue(); });
    // Keeps the template and the empty view out of sight until rewards come.
    SetDisable({.isShow = false});
}

void ReceiveAwardMediator::ReLoadStageData(const std::vector<DB_AwardItem>& rewards) {
    for (auto& reward : rewards) {
        auto card = MethodExtension::CopyTargetComponent(View()->TemplateItem);
        card->SetData(reward);
        card->UseButton->OnClick([card] { GoAndUse(card->AwardItemData()); });
        _awardItemList.push_back(card->GetTransform());
        // Once set it stays set, so one timed reward is enough for the hint in Continue, even if
        // later ones have no duration.
        _isDurationAwardItem |= reward.Duration > 0;
    }
    Forget(AsyncShowView(0));
}

Task<> ReceiveAwardMediator::AsyncShowView(int delayFrame) {
    if (delayFrame > 0) co_await Wait::Frames(delayFrame, Token());
    // The content is shown before the cards start to play, and this also brings it back after an
    // earlier hide.
    SetDisable({.isShow = true});
    PlaySound(ELocalAudioName::Congrats);
    View()->GetItemRewardPopupAnim->PlayPopup(_awardItemList);
    // The second tap of a double tap on the key that bought it would close it unseen.
    auto content = View()->Content;
    content->SetInteractable(false);
    Tweens::After(content, 0.5, [content] { content->SetInteractable(true); });
}

void ReceiveAwardMediator::SetDisable(Showing state) {
    auto view = View();
    // With the view gone there is nothing left to show or hide.
    if (!view) return;
    ShowContent(view->Content, state.isShow);
    // Without this, callbacks still waiting in the show would go on bringing in cards behind the
    // hidden content.
    if (!state.isShow) view->GetItemRewardPopupAnim->ResetToInitialState();
}

void ReceiveAwardMediator::Continue() {
    // A tap on the mask closes without this hint.
    if (_isDurationAwardItem) Game::Toast(LanguageKey::TimedOutfitsInBackpack);
    ZorvLobbyController::ExecuteReceiveAwardViewCommand(false);
}

void ReceiveAwardMediator::GoAndUse(const DB_AwardItem& skin) {
    using Tag = ZorvikDefines::EnumIllustrationType;
    // Any duration other than 0 leads to the backpack's page for timed outfits, the rest to the
    // gallery.
    if (skin.Duration != 0) return ZorvLobbyController::ExecuteOpenBackpackCommand(EBackpackPageType::LimitDressUp);
    // The button is active just for cats and card outfits, so what is no cat here is a card
    // outfit.
    auto tag = skin.ItemType == ZorvikItemType::cat ? Tag::cat : Tag::card;
    ZorvLobbyController::ExecuteSkinGalleryViewCommand(true, EnumSkinViewType::Gallery, tag);
}

} // namespace Zorvik
