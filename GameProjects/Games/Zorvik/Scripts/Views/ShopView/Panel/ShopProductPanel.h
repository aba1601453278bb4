#pragma once
#include "Zorvik/Scripts/Views/ShopView/Panel/ShopItem.h"
#include "engine/ui/controls/RecyclingList.h"

namespace Zorvik {

// The heading of a shelf; a tap folds the shelf away.
class ShopRowTitleItem : public Component {
public:
    Ref<Transform> Content, Arrow;
    Ref<Image> TypeColumn;
    Ref<Text> TypeName;
    Ref<ZorvUIButton> FoldButton;
    FIELDS(Content, Arrow, TypeColumn, TypeName, FoldButton)

    void UpdateView(const std::string& name, const std::string& iconName, bool isExpanded);
};

class ShopRowListItem : public Component {
public:
    std::vector<Ref<ShopItem>> Cells;
    FIELDS(Cells)

    // Cells beyond the products are hidden.
    void SetData(const std::vector<Held<DB_ShopItem>>& products, const ShopItem::Handler& onClick);
};

// All products, shelf by shelf and three to a row, in a list that makes only the lines in view.
class ShopProductPanel : public Component {
public:
    using Products = std::vector<Held<DB_ShopItem>>;
    struct TreeData {
        // A language key, and a sprite.
        std::string Category, IconName;
        std::vector<Products> ChildrenRows;
        bool IsExpanded = true;
    };

    Ref<RecyclingList> List;
    FIELDS(List)

    void Init(ShopItem::Handler onClick);
    // Keeps the scroll position, and unfolds every shelf.
    void SetData(const Products& products);
    // Folds that shelf away, or unfolds it.
    void OnExpandClicked(size_t shelf);
    // Of the headings and cells in view, from the top.
    std::vector<Ref<Transform>> ShownContents() const;

    // The shelves come in the order of their first products.
    static std::vector<TreeData> ConvertToTreeData(const Products& products, size_t columns);
    static std::string GetCategoryName(const std::string& key);

private:
    // Without a row it is the heading.
    struct Line {
        size_t shelf;
        std::optional<size_t> row;
    };

    void RefreshListView();
    Ref<ListCell> OnGetItemByIndex(int index);

    std::vector<TreeData> _shelves;
    std::vector<Line> _lines;
    ShopItem::Handler _onClick;
};

} // namespace Zorvik
