/*
 * Collects the component types of the postcard screens, from the parts of a single card to the
 * views and their mediators, into one TypeList.
 */
#include "Quillmarsh/Scripts/QuillmarshTypes.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/CardSeriesItem.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/ReceiveCardItem.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardSeriesDetail/PostcardSeriesDetailCardItem.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardSeriesDetail/PostcardSeriesDetailMediator.h"

namespace Quillmarsh {

// Each type listed needs its declaration from the headers above. PostcardStyle, for one, has no
// include of its own here and comes in through another header.
TypeList PostcardTypes() {
    return {
        Types<PostcardStyle, PostcardDetailItem, PostcardLoadSuccess, PostcardUserInfoUI, PostcardShowItem,
              CardSeriesProgress, CardSeriesItem, ReceiveCardItem, PostcardSeriesList, PostcardReceiveList,
              PostcardMenuBtn, PostcardView, PostcardMediator, PostcardSeriesDetailShowCardComp,
              PostcardSeriesDetailCardItem, PostcardSeriesDetailView, PostcardSeriesDetailMediator, PostcardDetailView,
              PostcardDetailMediator>(),
    };
}

} // namespace Quillmarsh
