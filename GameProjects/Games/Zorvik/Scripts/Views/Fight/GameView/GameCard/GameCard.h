#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikCardInfo.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

ENUM(ZorvikShowCardType, ListCard, SelectCard, HandCard)

// Where a card is, and which part of its picture it shows.
struct CardImageParam {
    Vec4 BottomUV{0, 0, 1, 0}, TopUV{0, 1, 1, 1};
    Vec2 CardSize{140, 162};
    Vec3 WorldPos;
    Vec2 AnchorPos;

    static CardImageParam Normal() { return {}; }
};

// A card on the table, in the pick or in a hand, or a copy from the GameCardPool that flies in its stead.
class GameCard : public Component, public IPressHandler, public IDragHandler {
public:
    Ref<ZorvUIButton> GameCardBtn;
    Ref<Image> Img_CardImg, CardGlowOuter, CardGlowInner, CardSweep;
    Ref<Text> Text_CardName;
    FIELDS(GameCardBtn, Img_CardImg, CardGlowOuter, CardGlowInner, CardSweep, Text_CardName)

    ZorvikCardInfo CardInfo;
    ZorvikShowCardType ShowCardType = ZorvikShowCardType::ListCard;
    // As it woke. Its AnchorPos is the place of rest, so the cards of the table stand in no layout group.
    CardImageParam OriginParam;
    // A copy.
    bool IsEffectCard = false;
    // It has been dragged further than a tap goes.
    bool IsDrag = false;

    int CardId() const { return CardInfo.CardId(); }
    ZorvikCardType CardType() const { return CardInfo.CardType(); }
    // A picture that the package lacks is logged, and the former one stays.
    void SetData(const ZorvikCardInfo& info, ZorvikShowCardType showType);
    // Takes the source's looks and place, but neither its record nor its flags.
    void Set(Ref<GameCard> source);
    // Active and opaque.
    void Show();
    Ref<CanvasGroup> Group() const { return GetOrAdd<CanvasGroup>(); }

    // The window on the picture reads as zero, and ignores writes, unless the material has one.
    void SetMaterial(Held<Material> material) { Img_CardImg->SetMaterial(std::move(material)); }
    Vec4 ImageBottomUV() const;
    Vec4 ImageTopUV() const;
    void SetImageBottomUV(Vec4 corners);
    void SetImageTopUV(Vec4 corners);
    CardImageParam ImageParam() const;
    // All but the anchored position.
    void SetImageParam(const CardImageParam& param);

    // GameCardTweens.cpp. Each runs at once, unless the caller puts it into a sequence.
    Sequence GetCardImageTween(const CardImageParam& target, double seconds, Ease ease);
    // Pops and is hidden; a negative start stands for 0.2 s.
    Sequence ShowCardEraseDisableTween(double phaseStart = -1);
    // Drops back to its place of rest, 1.4 s from now.
    Sequence ShowCardEraseEnableTween();
    Sequence ShowAddNewCardTween();
    // Bobs for two seconds under a sweep of light.
    Tween ShowTripleActivateTween();
    Tween PlaySweepTween();
    // A copy's flight into the details, where it is hidden halfway.
    Sequence PickTween(Vec3 worldPosition, Vec2 size);
    // Breathes until it is stopped or the token is cancelled. Both kill the tweens whose target is the card.
    void PlayGlowAnimate(CancellationToken token);
    void StopGlowAnimate(bool fadeOut);

    // GameCardTouch.cpp. A tap on the table uses the armed prop; any other opens the details.
    void OnClickGameCardBtn();
    // With the flag, those of a card of the table offer to play the hand card onto it. Ends when the card is back.
    Task<> OpenCardDetails(bool isPlayCard);
    // A copy's way back from the details, under the bottom mask.
    Task<> FlyBackTo(Ref<GameCard> original, CancellationToken token);

    // GameCardDrag.cpp. Only the own hand card can be dragged, and only in the own turn.
    bool IsCanDrag() const;
    bool IsEnableDrag() const { return _isEnableDrag; }
    void SetIsEnableDrag(bool enable);
    void CancelDrag() { _dragCt.Renew(); }

private:
    static constexpr double FlightSeconds = 0.5;

    void Awake() override;
    void OnDisable() override;

    void ShowPicture(const std::string& address);
    void SetWindowEdge(std::string_view property, Vec4 corners);
    Vec2 AboveRest(float worldUnits) const;
    bool HasGlowLayers() const;
    void SetGlowActive(bool active);
    void CancelAnimate();

    // Unseen until the result is dropped.
    [[nodiscard]] Subscription Conceal();
    Task<> ReversePickAnimation(Vec3 originPosition, CancellationToken token);

    bool Handles(PointerAction) const override { return _isEnableDrag || _touch; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    Task<> DragAndPlay();
    Task<Ref<GameCard>> DragToPlay(Ref<GameCard> copy, CancellationToken token);
    Task<> PlayOnto(Ref<GameCard> target, Ref<GameCard> copy, CancellationToken token);
    Ref<GameCard> GetDragTriggerCard() const;
    [[nodiscard]] Subscription Swell();
    void SetDragTriggerCard(bool isHover);
    Sequence FlightTo(Ref<GameCard> card);

    std::string _pictureAddress;
    Held<Material> _ownMaterial;
    bool _isPlayGlowAnimate = false, _isEnableDrag = false;
    Subscription _glowCancellation;
    CancellationSource _dragCt;
    // Where the finger was last, from the press until the copy has landed; and whether it is still down.
    std::optional<PointerEvent> _touch;
    bool _isHeld = false;
    // The swelling of a table card under a dragged one.
    Tween _dragTriggerTween;
};

} // namespace Zorvik
