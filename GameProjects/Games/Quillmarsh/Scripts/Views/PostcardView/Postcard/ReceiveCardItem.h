#pragma once
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardCellParts.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"

namespace Quillmarsh {

// A received card in its list. A tap opens it, and tells the server so.
class ReceiveCardItem : public Component {
public:
    void SetBaseData(Held<HttpReceivedData> row);

    FIELDS(_btn, _userInfo, _loadSuccess, _newIcon)

private:
    void Awake() override;
    void OnDisable() override { _pictures.Cancel(); }
    static Task<> GetDetails(Held<HttpReceivedData> row);

    Ref<LyricsPointerHandler> _btn;
    Ref<PostcardUserInfoUI> _userInfo;
    Ref<PostcardLoadSuccess> _loadSuccess;
    Ref<SceneObject> _newIcon;

    Held<HttpReceivedData> _row;
    CancellationSource _pictures;
};

} // namespace Quillmarsh
