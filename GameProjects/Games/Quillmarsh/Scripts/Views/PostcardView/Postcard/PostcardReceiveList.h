#pragma once
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardGrid.h"

namespace Quillmarsh {

// The collection's second tab: the cards that others have sent. It fetches the next page when its end is reached.
class PostcardReceiveList : public PostcardGrid {
public:
    // Starts from this first page, and plays the entrance.
    void Show(const HttpPostcardReceivedResponse& page);
    // The first page has been fetched again: what is new on it comes before the rest, which stays where it is.
    void Refresh(const HttpPostcardReceivedResponse& page);

private:
    void Awake() override;
    void OnEnable() override;
    void Append(const HttpPostcardReceivedResponse& page);
    void OnScrollToEnd();
    Task<> LoadNextPage(CancellationToken token);

    // Shared with the cells and the detail screen, which marks them as opened.
    std::vector<Held<HttpReceivedData>> _rows;
    int64_t _total = 0;
    Task<> _nextPage = CompletedTask();
    CancellationSource _paging;
};

} // namespace Quillmarsh
