/*
 * Fills the pick screen: a row of sprite tiles, the chosen sprite's name and skill, and the state
 * of the confirm key. InitCharacterItems builds the tiles that the other methods then work on
 * through _items, so it has to run before the selection, the locking or the animations are set up.
 * InitPlayAnim passes the tiles on to the opening, and PlayChangeAnim later turns the screen into
 * the wait for the rival.
 */
#include "Tovrin/Scripts/Views/SelectCharacterView/SelectCharacterView.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/assets/Assets.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Tovrin {

bool SelectCharacterView::IsResourceMissing(const ElfSpriteTable& data) {
    auto icon = CharacterItemView::GetSpriteIconPathByCode(data.Code);
    // An empty path counts as missing without a log entry; a path that the assets lack is logged.
    if (icon.empty()) return true;
    if (Assets::Contains(icon)) return false;
    Log::Error("SelectCharacterView", "IsResourceMissing elfIconPath:" + icon + " not find!");
    return true;
}

void SelectCharacterView::InitCharacterItems(ChooseCharacterModel::Sprites characters,
                                             std::function<void(int, bool)> onSelect) {
    // A repeated call replaces the row. The list is emptied as it is taken, so no destroyed tile
    // remains in _items.
    for (auto& item : std::exchange(_items, {})) Destroy(item->Owner());
    std::ranges::sort(characters, std::greater(), [](auto& sprite) { return sprite->Id; });
    for (auto& sprite : characters) {
        if (IsResourceMissing(*sprite)) continue;
        auto item = _items.emplace_back(Instantiate(CharacterItem, characterItemsContainer->Owner()));
        item->Owner()->SetName("CharacterItem_" + sprite->Code);
        item->Owner()->SetActive(true);
        // The callback and the id are captured by value, because the tile keeps using them after
        // this loop has ended.
        item->Init(*sprite, [onSelect, id = sprite->Id](bool isFirst) { onSelect(id, isFirst); });
    }
    ArrangeItems();
}

// By hand, for a layout group would fight the opening over the tiles' places. A row that fits is centred.
void SelectCharacterView::ArrangeItems() {
    constexpr float Pitch = 152, Margin = 32;
    auto row = characterItemsContainer;
    float count = float(_items.size());
    row->SetSize({std::max(count * Pitch + 2 * Margin, row->Parent()->Size().x), row->Size().y});
    // Three tiles stand at -152, 0 and 152, and the row is at least 3 * 152 + 64 = 520 wide. A
    // narrower row takes its parent's width.
    float x = -(count - 1) / 2 * Pitch;
    for (auto& item : _items) {
        item->GetTransform()->SetAnchoredPosition({x, 0});
        x += Pitch;
    }
}

void SelectCharacterView::UpdateSelectionState(int selectedId) {
    for (auto& item : _items) item->SetSelected(item->CharacterId() == selectedId, true);
}

void SelectCharacterView::ShowCharacterDetail(const ElfSpriteTable& data, ElfNameMediator& elfNameMediator) {
    constexpr float BoxPadding = 95.59, LeastBoxHeight = 132;
    elfNameMediator.SetName(data.Name());
    // The first skill is the one described. A sprite without skills asks for id 0, and if no skill
    // is found both texts are blanked.
    auto skill = Game::Model<ConfigTableModel>()->GetSkillById(data.SkillIds.empty() ? 0 : data.SkillIds.front());
    TitleText->SetText(skill ? skill->Name() : "");
    CharacterSkillTips->SetText(skill ? skill->Desc() : "");
    // Measured after the text is set. A text 20 high would give 115.59, so the box stays at 132;
    // one 60 high gives 155.59.
    Tips->SetSize({Tips->Size().x, std::max(CharacterSkillTips->PreferredHeight() + BoxPadding, LeastBoxHeight)});
}

void SelectCharacterView::UpdateSureButtonState(bool isConfirmed) {
    SureButton->SetInteractable(!isConfirmed);
    SureButtonImage->SetAlpha(isConfirmed ? 0.5 : 1);
    SureButtonText->SetText(Game::Text(isConfirmed ? LanguageKey::Confirmed : LanguageKey::Ok));
    SureBtnLight->SetEnabled(!isConfirmed);
    for (auto& item : _items) item->SetInteractable(!isConfirmed);
}

void SelectCharacterView::InitPlayAnim() {
    auto& options = ViewOpenAnim->bottomElements.optionButtons;
    // The opening keeps this list between calls, so old tiles are dropped first. The tiles and the
    // frame must be in place before Init, which hides the frame that it finds.
    options.clear();
    for (auto& item : _items) options.push_back(item->GetTransform());
    ViewOpenAnim->selectionFrame = _items.empty() ? nullptr : _items.front()->SelectionFrame();
    ViewOpenAnim->Init();
    ViewChangeAnim->InitAnim();
}

void SelectCharacterView::PlayChangeAnim() {
    StaticText->SetText(Game::Text(LanguageKey::RivalIsPicking));
    ViewChangeAnim->PlayAnimation();
}

} // namespace Tovrin
