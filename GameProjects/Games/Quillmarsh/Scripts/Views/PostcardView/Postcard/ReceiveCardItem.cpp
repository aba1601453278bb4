/*
 * Binds a list cell to a received row and opens that row on a tap. The row is shared, so the
 * detail screen can mark it as opened. Pictures belong to the cell and are cancelled with it,
 * while the opening runs on the screen's token.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/ReceiveCardItem.h"
#include "Quillmarsh/Scripts/Utils/ImageLoaderHelper.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/OpenPostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"

namespace Quillmarsh {

void ReceiveCardItem::Awake() {
    // The row is read at the tap, so a cell that has been given another row opens the one it shows
    // now.
    Keep(_btn->OnPointerClickEvent.Subscribe([this] { Forget(GetDetails(_row)); }));
}

void ReceiveCardItem::SetBaseData(Held<HttpReceivedData> row) {
    _row = row;
    _userInfo->Show(row->user.nickname, PostcardHelper::TransformShowDate(row->receiveTime));
    _newIcon->SetActive(row->status == PostcardStatus::Unopened);
    // A fresh token for each row keeps a late picture of the former row out of this cell.
    auto token = _pictures.Renew({PostcardMediator::ScreenToken()});
    ImageLoaderHelper::LoadScrollListPicture(_loadSuccess->Abbrev, row->thumbnail, token);
    ImageLoaderHelper::LoadPortrait(_userInfo->Portrait, row->user.portrait, token);
}

// Static and with its own hold on the row, so it goes on correctly if the cell is reused or
// disabled meanwhile.
Task<> ReceiveCardItem::GetDetails(Held<HttpReceivedData> row) {
    auto token = PostcardMediator::ScreenToken();
    auto details = co_await Game::Command<GetPostcardDetailsCommand>(token)->Execute(row->id, row->postcardId);
    if (!details.IsSuccess()) co_return;
    Game::Command<OpenPostcardDetailCommand>()->Execute(
        {.postcardId = row->postcardId, .detailsData = details.Value(), .receiveData = row});
    // Reached only once the details have come and the screen was asked to open. A failed fetch
    // therefore reports no view.
    co_await Game::Command<PostPostcardViewCommand>(token)->Execute(row->id);
}

} // namespace Quillmarsh
