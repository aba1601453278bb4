/*
 * Gives a card its face, its place and the window on its picture. SetData binds a record and loads
 * the picture by address, while Set copies the looks of another card without its record. Materials
 * are shared until a window edge is written, when the card makes its own copy. OnDisable clears
 * passing effects so that the card can be shown again.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "engine/assets/Assets.h"
#include "engine/core/Format.h"
#include "engine/render/Material.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace {

constexpr std::string_view BottomUVKey = "_BottomUV", TopUVKey = "_TopUV";

Vec4 WindowEdge(const Image& picture, std::string_view property) {
    return picture.GetMaterial() ? picture.GetMaterial()->GetVector(property) : Vec4{};
}

} // namespace

void GameCard::Awake() {
    // Taken on waking, before any tween or drag has moved the card, because this is the place it
    // later returns to.
    OriginParam = ImageParam();
    // A copy, so that changes to the sweep's material stay with this card.
    if (CardSweep) CardSweep->SetMaterial(CardSweep->GetMaterial()->Copy());
    // An owner may have given the key another task before the card was first shown.
    if (!GameCardBtn->OnButtonClickEvent) GameCardBtn->OnClick([this] { OnClickGameCardBtn(); });
}

void GameCard::OnDisable() {
    if (auto group = Get<CanvasGroup>()) group->SetAlpha(1);
    if (CardSweep) CardSweep->Owner()->SetActive(false);
    if (!_isPlayGlowAnimate) SetGlowActive(false);
    // Jumps to the end of the swelling tween, so the card is not left at a scale in between.
    _dragTriggerTween.Complete();
    CancelDrag();
}

void GameCard::SetData(const ZorvikCardInfo& info, ZorvikShowCardType showType) {
    CardInfo = info;
    ShowCardType = showType;
    Owner()->SetName(Format("{}_{}", CardId(), EnumName(CardType())));
    Text_CardName->SetText(CardInfo.CardName);
    Text_CardName->SetColor(CardInfo.CardNameColor);
    // The same address is not loaded twice. A missing picture leaves the stored address as it was,
    // so binding it again tries, and logs, again.
    if (CardInfo.ResourcesCard != _pictureAddress) ShowPicture(CardInfo.ResourcesCard);
    // Must follow the record and the show type, since IsCanDrag reads both.
    SetIsEnableDrag(IsCanDrag());
}

void GameCard::ShowPicture(const std::string& address) {
    if (!Assets::Contains(address, typeid(Sprite))) return Log::Error("资源不存在，resName：", address);
    auto sprite = Assets::Load<Sprite>(address).Get<Sprite>();
    if (!sprite) return;
    _pictureAddress = address;
    for (auto& layer : {Img_CardImg, CardGlowInner, CardSweep})
        if (layer) layer->SetSprite(sprite);
}

void GameCard::Set(Ref<GameCard> source) {
    if (!source) return;
    auto from = source->GetTransform(), to = GetTransform();
    to->SetSize(from->Size());
    to->SetPosition(from->Position());
    to->SetLocalScale(from->LocalScale());
    Group()->SetAlpha(source->Group()->Alpha());
    // The sprite now comes from the source, so the old address no longer describes it. Left in
    // place, it would make a later SetData with that address skip the load and keep the source's
    // picture.
    _pictureAddress.clear();
    Img_CardImg->SetSprite(source->Img_CardImg->GetSprite());
    // The material is shared with the source from here on; SetWindowEdge copies it before the
    // first write.
    SetMaterial(source->Img_CardImg->GetMaterial());
    Text_CardName->SetText(source->Text_CardName->GetText());
    Text_CardName->SetFontSize(source->Text_CardName->FontSize());
    Text_CardName->SetColor(source->Text_CardName->GetColor());
}

void GameCard::Show() {
    Group()->SetAlpha(1);
    Owner()->SetActive(true);
}

Vec4 GameCard::ImageBottomUV() const { return WindowEdge(*Img_CardImg, BottomUVKey); }
Vec4 GameCard::ImageTopUV() const { return WindowEdge(*Img_CardImg, TopUVKey); }
void GameCard::SetImageBottomUV(Vec4 corners) { SetWindowEdge(BottomUVKey, corners); }
void GameCard::SetImageTopUV(Vec4 corners) { SetWindowEdge(TopUVKey, corners); }

// Cards share a material until one of them changes it.
void GameCard::SetWindowEdge(std::string_view property, Vec4 corners) {
    auto material = Img_CardImg->GetMaterial();
    if (!material || !material->Has(property)) return;
    // The first write copies the shared material and later ones reuse that copy. After Set has put
    // in another card's material the two differ again, so the next write makes a new copy and
    // leaves the source's picture alone.
    if (material != _ownMaterial) SetMaterial(_ownMaterial = material->Copy());
    _ownMaterial->SetVector(property, corners);
}

CardImageParam GameCard::ImageParam() const {
    auto rect = GetTransform();
    return {ImageBottomUV(), ImageTopUV(), rect->Size(), rect->Position(), rect->AnchoredPosition()};
}

void GameCard::SetImageParam(const CardImageParam& param) {
    SetImageBottomUV(param.BottomUV);
    SetImageTopUV(param.TopUV);
    GetTransform()->SetSize(param.CardSize);
    GetTransform()->SetPosition(param.WorldPos);
}

} // namespace Zorvik
