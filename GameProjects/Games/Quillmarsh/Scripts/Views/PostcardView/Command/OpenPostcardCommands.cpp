/*
 * Opens the postcard screens as layers: the collection over the main scene, and a series or a
 * single card over the collection. Each command loads its view and fills it within one Guard, so
 * an error in either step ends there.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Command/OpenPostcardCommands.h"
#include "Quillmarsh/Scripts/Views/MainSceneViewMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardSeriesDetail/PostcardSeriesDetailMediator.h"

namespace Quillmarsh {

void OpenPostcardCommand::ExecuteCore(int64_t postcardId) {
    Guard([&] { ViewHelper::LoadSubView<MainSceneViewMediator, PostcardMediator>()->Show(postcardId); });
}

void OpenPostcardSeriesDetailCommand::ExecuteCore(int64_t seriesId, std::string name) {
    Guard([&] { ViewHelper::LoadSubView<PostcardMediator, PostcardSeriesDetailMediator>()->Show(seriesId, name); });
}

// Guard can fail after the view has loaded but before it is filled, so a failure here also takes
// the view away.
void OpenPostcardDetailCommand::ExecuteCore(PostcardDetailPageData page) {
    // Half a page would cover the collection for nothing.
    if (!Guard([&] { ViewHelper::LoadSubView<PostcardMediator, PostcardDetailMediator>()->Show(std::move(page)); }))
        ViewHelper::Remove<PostcardDetailMediator>();
}

} // namespace Quillmarsh
