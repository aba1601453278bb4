#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Postcard/CardSeriesItem.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Postcard/ReceiveCardItem.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/PostcardSeriesDetail/PostcardSeriesDetailCardItem.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/PostcardSeriesDetail/PostcardSeriesDetailMediator.h"

namespace Quillmarsh {

TypeList PostcardTypes() {
    return {
        Declare<PostcardStyle>(),
        Declare<PostcardDetailItem>(),
        Declare<PostcardLoadSuccess>(),
        Declare<PostcardUserInfoUI>(),
        Declare<PostcardShowItem>(),
        Declare<CardSeriesProgress>(),
        Declare<CardSeriesItem>(),
        Declare<ReceiveCardItem>(),
        Declare<PostcardSeriesList>(),
        Declare<PostcardReceiveList>(),
        Declare<PostcardMenuBtn>(),
        Declare<PostcardView>(),
        Declare<PostcardMediator>(ViewInfoAttribute{"PostcardView", &TypeOf<PostcardView>()}),
        Declare<PostcardSeriesDetailShowCardComp>(),
        Declare<PostcardSeriesDetailCardItem>(),
        Declare<PostcardSeriesDetailView>(),
        Declare<PostcardSeriesDetailMediator>(
            ViewInfoAttribute{"PostcardSeriesDetailView", &TypeOf<PostcardSeriesDetailView>()}),
        Declare<PostcardDetailView>(),
        Declare<PostcardDetailMediator>(ViewInfoAttribute{"PostcardDetailView", &TypeOf<PostcardDetailView>()}),
    };
}

} // namespace Quillmarsh
