/*
 * Sorts products into shelves by category and shows them as one flat list of headings and rows.
 * SetData builds the shelves, RefreshListView flattens them into lines, and the list calls
 * OnGetItemByIndex to fill a cell for a line. Folding changes a shelf's flag and flattens again,
 * without regrouping the products.
 */
#include "Zorvik/Scripts/Views/ShopView/Panel/ShopProductPanel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_ShopItem.h"
#include "kits/viewhelpers/MethodExtension.h"
#include <algorithm>

namespace Zorvik {

void ShopRowTitleItem::UpdateView(const std::string& name, const std::string& iconName, bool isExpanded) {
    TypeName->SetText(name);
    MethodExtension::UpdateImageSprite(TypeColumn, iconName);
    Arrow->SetLocalEulerAngles({0, 0, isExpanded ? 0.f : 90.f});
}

void ShopRowListItem::SetData(const std::vector<Held<DB_ShopItem>>& products, const ShopItem::Handler& onClick) {
    for (size_t i = 0; i < Cells.size(); i++) {
        // Set both ways, because a reused row may have had more or fewer products before. One
        // product in a row of three cells leaves the last two hidden.
        Cells[i]->Owner()->SetActive(i < products.size());
        if (i < products.size()) Cells[i]->SetData(products[i], onClick);
    }
}

void ShopProductPanel::Init(ShopItem::Handler onClick) {
    // Kept for later, since rows are filled when the list asks for them.
    _onClick = std::move(onClick);
    List->Init(0, [this](int index) { return OnGetItemByIndex(index); });
}

void ShopProductPanel::SetData(const Products& products) {
    _shelves = ConvertToTreeData(products, 3);
    RefreshListView();
}

std::vector<Ref<Transform>> ShopProductPanel::ShownContents() const {
    std::vector<Ref<Transform>> contents;
    for (auto& line : List->ShownCells()) {
        // A line that is not a heading must be a product row. It gives the contents of all its
        // cells, including the hidden ones.
        if (auto title = line->Get<ShopRowTitleItem>())
            contents.push_back(title->Content);
        else
            for (auto& cell : line->Get<ShopRowListItem>()->Cells) contents.push_back(cell->Content);
    }
    return contents;
}

std::vector<ShopProductPanel::TreeData> ShopProductPanel::ConvertToTreeData(const Products& products, size_t columns) {
    std::vector<TreeData> shelves;
    for (auto& product : products) {
        // Searches every shelf so far, so products of one category need not be next to each other.
        auto shelf = std::ranges::find(shelves, product->IconCategories, &TreeData::Category);
        // The new shelf takes its icon from its first product. The iterator is reassigned because
        // inserting can move the vector's storage.
        if (shelf == shelves.end())
            shelf = shelves.insert(shelf, {product->IconCategories, product->ShopConfigData.IconCategories, {}});
        auto& rows = shelf->ChildrenRows;
        // Seven products in three columns become rows of 3, 3 and 1.
        if (rows.empty() || rows.back().size() == columns) rows.emplace_back();
        rows.back().push_back(product);
    }
    return shelves;
}

std::string ShopProductPanel::GetCategoryName(const std::string& key) { return Game::Text(key); }

void ShopProductPanel::RefreshListView() {
    _lines.clear();
    for (size_t shelf = 0; shelf < _shelves.size(); shelf++) {
        _lines.push_back({shelf, std::nullopt});
        // A folded shelf keeps its heading, so it can be opened again. An open shelf with two rows
        // followed by a folded one gives four lines: heading, row 0, row 1, heading.
        if (!_shelves[shelf].IsExpanded) continue;
        for (size_t row = 0; row < _shelves[shelf].ChildrenRows.size(); row++) _lines.push_back({shelf, row});
    }
    List->Refresh(int(_lines.size()));
}

Ref<ListCell> ShopProductPanel::OnGetItemByIndex(int index) {
    auto line = _lines.at(index);
    auto& shelf = _shelves[line.shelf];
    auto cell = List->NewCell(line.row ? "Row" : "Title");
    // Tests whether a row is present, not its value, so row 0 is still a product row.
    if (line.row) {
        cell->Get<ShopRowListItem>()->SetData(shelf.ChildrenRows[*line.row], _onClick);
    } else {
        auto title = cell->Get<ShopRowTitleItem>();
        title->UpdateView(GetCategoryName(shelf.Category), shelf.IconName, shelf.IsExpanded);
        // The line is captured by value, because the tap rebuilds _lines.
        title->FoldButton->OnClick([this, line] { OnExpandClicked(line.shelf); });
    }
    return cell;
}

void ShopProductPanel::OnExpandClicked(size_t shelf) {
    // The index stays valid after folding, since folding changes _lines but not the order of
    // _shelves.
    _shelves[shelf].IsExpanded = !_shelves[shelf].IsExpanded;
    RefreshListView();
}

} // namespace Zorvik
