/*
 * Fills the grid with a cell for each series, and keeps track of whether a reward's preview has
 * hold of the touch. Show copies the response into shared rows before it touches the grid, since
 * cells are built from those rows by index. It then plays the entrance or, while the tutorial is
 * pending, opens the overlay on the first cell.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardSeriesList.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/Postcard/PostcardEvents.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/CardSeriesItem.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"
#include "foundation/Log.h"

namespace Quillmarsh {

void PostcardSeriesList::Awake() {
    // The grid starts with no cells. The callback reads _dataList when a cell is built, so the
    // count given to the grid must match the rows.
    Grid()->Init(0, [this](int index) {
        auto cell = NewCell(index);
        cell->Get<CardSeriesItem>()->SetBaseData(_dataList[index], this);
        return cell;
    });
}

void PostcardSeriesList::OnEnable() {
    _isShowGift = false;
    auto bus = DataEventListener::Hander();
    _whileEnabled += bus->Register<ShowGiftData>([this](auto&) { _isShowGift = true; });
    // A close by a touch outside leaves the flag up, so that this same touch can still be told
    // from a tap on the list. Another kind of close clears it.
    _whileEnabled +=
        bus->Register<CloseSeriesGiftEvent>([this](auto& event) { _isShowGift = event.isGiftFocusOutClose; });
}

void PostcardSeriesList::Show(bool firstEnter, const std::vector<HttpSeriesListData>& dataList) {
    // Read before ShowGuide sets _isGuideClick. An empty list returns before the guide, which then
    // stays due for a later call.
    bool startsGuide = GameDataHander::Ins()->GameData().IsNeedGuide() && !_isGuideClick;
    _dataList.clear();
    for (auto& series : dataList) _dataList.push_back(std::make_shared<HttpSeriesListData>(series));
    int count = int(_dataList.size());
    if (firstEnter || count != Grid()->Count())
        Grid()->SetCount(count);
    else
        Grid()->Refresh();

    if (_dataList.empty()) return;
    if (startsGuide)
        ShowGuide();
    else if (firstEnter)
        PlayListAnimate();
}

void PostcardSeriesList::ShowGuide() {
    // Set before the cell is looked up, so a failed lookup is logged once and not tried again.
    _isGuideClick = true;
    auto first = Grid()->ShownCell(0);
    if (!first) return Log::Error(this, "Show guide get first item failed!");

    // The offset is half the hole's size at 100 to the unit: 346 gives 1.73 and 317 gives 1.585.
    // It leads from the cell's position, right and down, to the hole's middle.
    Vec3 corner = first->GetTransform()->Position(), middle = corner + Vec3{1.73, -1.585, 0};
    Game::Command<OpenTutorialCommand>()->Execute({.HoleWorldPos = middle,
                                                   .HoleSize = {346, 317},
                                                   .HoleSpritePath = "tarnwick_postcard_base_plate_02",
                                                   .HandWorldPos = middle,
                                                   .TipWorldPos = {middle.x, corner.y - 3.3f, 0},
                                                   .Tip = Game::Text(LanguageKey::SeeSeries),
                                                   .ShowTipCorner = EShowTipCorner::TopLeft},
                                                  {first->Get<CardSeriesItem>()->CardSeriesBtn->GetTransform()},
                                                  ViewHelper::GetMediator<PostcardMediator>());
}

} // namespace Quillmarsh
