/*
 * Shows the received cards and fetches more when the player reaches the end. The grid builds its
 * cells by index from _rows, so a change to _rows must be followed by telling the grid the new
 * size. Show starts over, Refresh puts new cards in front, and LoadNextPage adds those that come
 * after the last row.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardReceiveList.h"
#include "Quillmarsh/Scripts/Data/Postcard/PostcardEvents.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/ReceiveCardItem.h"
#include <algorithm>

namespace Quillmarsh {

void PostcardReceiveList::Awake() {
    Grid()->Init(0, [this](int index) {
        auto cell = NewCell(index);
        cell->Get<ReceiveCardItem>()->SetBaseData(_rows[index]);
        return cell;
    });
    Keep(Grid()->Scroll()->DragEnded.Subscribe([this] { OnScrollToEnd(); }));
    // A flick or the wheel reaches the end without a finger.
    Keep(Grid()->Scroll()->CameToRest.Subscribe([this](Vec2) { OnScrollToEnd(); }));
}

void PostcardReceiveList::OnEnable() {
    _whileEnabled +=
        DataEventListener::Hander()->Register<UpdatePostcardInfoData>([this](auto&) { Grid()->Refresh(); });
}

void PostcardReceiveList::Show(const HttpPostcardReceivedResponse& page) {
    // Cancels a page still on its way for the old rows, which would otherwise be appended to the
    // new ones. Refresh need not do this: it adds in front, and the last row stays the same.
    _paging.Renew({PostcardMediator::ScreenToken()});
    _total = page.received;
    _rows.clear();
    Append(page);
    Grid()->SetCount(int(_rows.size()));
    if (!_rows.empty()) PlayListAnimate();
}

void PostcardReceiveList::Refresh(const HttpPostcardReceivedResponse& page) {
    // Looks for the first held row in the new page. With 7, 6, 5 held and a page of 9, 8, 7, it
    // finds 7 and then puts 8 and 9 in front, in that order. If the row is not there, cards may be
    // missing in between, so the list starts over.
    auto known = std::ranges::find(page.list, _rows.empty() ? 0 : _rows.front()->id, &HttpReceivedData::id);
    if (known == page.list.end()) return Show(page);
    _total = page.received;
    while (known != page.list.begin()) _rows.insert(_rows.begin(), std::make_shared<HttpReceivedData>(*--known));
    Grid()->Refresh(int(_rows.size()));
}

void PostcardReceiveList::Append(const HttpPostcardReceivedResponse& page) {
    for (auto& row : page.list) _rows.push_back(std::make_shared<HttpReceivedData>(row));
}

void PostcardReceiveList::OnScrollToEnd() {
    int held = int(_rows.size());
    // Asks only when no page is on its way, the total is not yet reached and the last row is in
    // view. With 20 of 45 held, that is the cell 19. A flick can report both its release and its
    // rest, and the first test keeps that to one request.
    if (!_nextPage.Finished() || held >= _total || !Grid()->ShownCell(held - 1)) return;
    _nextPage = LoadNextPage(_paging.Token());
}

Task<> PostcardReceiveList::LoadNextPage(CancellationToken token) {
    auto page = co_await Game::Command<GetPostcardReceiveCommand>(token)->Execute(_rows.back()->id);
    // The rows stay as they are, and the next scroll to the end tries again.
    if (!page.IsSuccess()) co_return;
    Append(page.Value());
    Grid()->SetCount(int(_rows.size()), false);
}

} // namespace Quillmarsh
