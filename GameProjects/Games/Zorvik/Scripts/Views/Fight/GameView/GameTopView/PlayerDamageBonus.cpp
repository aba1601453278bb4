/*
 * Slides a player's drawer of card bonuses in and out, and shows a bubble for a tapped badge. The
 * drawer starts shut whenever it is enabled. SetData reads the bonuses from the model and fixes
 * them in each badge's label and click handler, so a later change shows only after another
 * SetData.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameTopView/PlayerDamageBonus.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

void PlayerDamageBonus::Awake() {
    Btn_Hide->OnClick([this] { RefreshBonusState(false, true); });
    Btn_Show->OnClick([this] { RefreshBonusState(true, true); });
    Keep(Btn_CloseDamageDescBubble->Clicked.Subscribe([this] { ShowDescBubble(false); }));
}

void PlayerDamageBonus::OnEnable() { RefreshBonusState(false, false); }

void PlayerDamageBonus::SetData() {
    for (auto& badge : Content->GetAllInChildren<PlayerDamageBonusItem>()) badge->SetData(IsFirstPlayer, this);
}

void PlayerDamageBonus::RefreshBonusState(bool isShow, bool isPlayTween) {
    // Ends a slide still under way before a new one starts from there.
    Tweens::Complete(this);
    ShowDescBubble(false);
    Btn_Hide->Owner()->SetActive(isShow);
    Btn_Show->Owner()->SetActive(!isShow);

    // Open is 0 for both drawers; shut is -284 for the first player and 284 for the second, each
    // towards its own edge.
    float shutX = IsFirstPlayer ? -284 : 284;
    auto group = GetOrAdd<CanvasGroup>();
    group->SetInteractable(false);
    auto slide = Tweens::SlideX(this, isShow ? 0 : shutX, 0.3).SetEase(Ease::OutQuart).SetTarget(this);
    slide.OnComplete([group] { group->SetInteractable(true); });
    // Jumps to the end of the slide. The handler that gives touches back must be set before this.
    if (!isPlayTween) slide.Complete();
}

void PlayerDamageBonus::ShowPlayerDesc(const std::string& text, float x) {
    TextText_PlayerDamageDesc->SetText(text);
    // Only x is replaced, so the bubble keeps its height.
    Vec3 position = PlayerDamageDesc->Position();
    position.x = x;
    PlayerDamageDesc->SetPosition(position);
    ShowDescBubble(true);
}

void PlayerDamageBonus::ShowDescBubble(bool isShown) {
    PlayerDamageDesc->Owner()->SetActive(isShown);
    Btn_CloseDamageDescBubble->Owner()->SetActive(isShown);
}

void PlayerDamageBonusItem::SetData(bool isFirst, Ref<PlayerDamageBonus> panel) {
    auto model = ZorvikFightModel::Ins();
    int bonus = (isFirst ? model->FirstPlayerInfo : model->SecondPlayerInfo)->GetCardDamageBonus(CardType);
    // A bonus of 15 shows as "15%", and the description ends in the same figure.
    TmText_AddValue->SetText(Format("{}%", bonus));
    auto description = Format("{}{} {}%", Game::Text(ZorvikDefines::CardNameLanguageKeyMaping.at(CardType)),
                              Game::Text(LanguageKey::DamageBonus), bonus);
    // The badge's x is read at the tap and not here, since the badge moves with the drawer.
    Button->OnClick([this, panel, description] { panel->ShowPlayerDesc(description, GetTransform()->Position().x); });
}

} // namespace Zorvik
