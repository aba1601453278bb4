#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/DB_SkinItem.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Animation/ExpandDescriptionAnim.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// The badge of one of a cat's bonuses.
class LeftBuffItem : public Component {
public:
    ZorvikCardType CardType{};
    Ref<Text> AddValueText;
    FIELDS(CardType, AddValueText)

    // In percent.
    void Show(int bonus);
    void Hide() { Owner()->SetActive(false); }
};

// The column of badges beside a cat.
class LeftBuffUI : public Component {
public:
    using Handler = std::function<void(Ref<LeftBuffItem>)>;

    std::vector<Ref<LeftBuffItem>> Badges;
    FIELDS(Badges)

    void Init(Handler onClick);
    // It hides itself for a skin without bonuses.
    void SetData(const DB_SkinItem& skin);
    // Absent for a type without a badge.
    Ref<LeftBuffItem> GetBuffItem(ZorvikCardType type) const;
};

// Says in words what a badge means. A tap anywhere closes it.
class BuffInfoBubblePanel : public Component {
public:
    Ref<Transform> Bubble;
    Ref<Text> BuffInfoBubbleText;
    Ref<ExpandDescriptionAnim> BubbleAnim;
    FIELDS(Bubble, BuffInfoBubbleText, BubbleAnim)

    void Show(Ref<LeftBuffItem> badge);
    void Hide();

private:
    void Awake() override;
};

} // namespace Zorvik
