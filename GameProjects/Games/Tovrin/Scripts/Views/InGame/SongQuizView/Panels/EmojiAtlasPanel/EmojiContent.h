#pragma once
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Board.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/layout/GridGroup.h"

namespace Tovrin {

// One picture of a riddle, with a placeholder until it has arrived.
class EmojiIconItem : public Component {
public:
    Ref<RawImage> IconRawImage;
    Ref<Image> EmojiPlaceholder;
    FIELDS(IconRawImage, EmojiPlaceholder)

    void Init() { ResetView(); }
    void ResetView();
    void SetIcon(std::string url);
    // Free to show another picture.
    bool InPool() const { return !Board::IsShown(GetTransform()); }

private:
    Task<> DownLoadIcon(std::string url);

    std::string _iconUrl;
};

// Small on the question's card, or as large as the screen allows.
ENUM(EmojiContentType, RaiseQuestionType, EmojiAtlasType)

// A riddle's pictures in one row.
class EmojiContent : public Component {
public:
    Ref<GridGroup> EmojiGridLayoutGroup;
    Ref<EmojiIconItem> EmojiIconItemTemplate;
    EmojiContentType EmojiViewType{};
    FIELDS(EmojiGridLayoutGroup, EmojiIconItemTemplate, EmojiViewType)

    void Init() { Board::Show(EmojiIconItemTemplate, false); }
    void ResetView();
    // Only the large kind looks at the width.
    void UpdateEmojiView(const std::vector<std::string>& urls, float contentWidth);
    void ReviewEmojiViewLayout(float contentWidth);

private:
    Ref<EmojiIconItem> TryGetEmojiIconItem();
    float CellSide(float contentWidth) const;

    std::vector<Ref<EmojiIconItem>> _emojiIconItemPool;
    int _count = 0;
};

} // namespace Tovrin
