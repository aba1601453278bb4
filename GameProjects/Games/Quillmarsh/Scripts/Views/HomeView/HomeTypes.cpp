#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/HomeView/HomeStyleMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/HomeView/StartGameMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/HomeView/StyleShowTween/LoopingTweens.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/HomeView/StyleShowTween/StyleShowTweens.h"

namespace Quillmarsh {

TypeList HomeTypes() {
    return {
        Declare<Style00ShowTween>(),
        Declare<Style90ShowTween>(),
        Declare<Style7080ShowTween>(),
        Declare<StyleTiktokShowTween>(),
        Declare<PostcardBtnTween>(),
        Declare<RotateTween>(),
        Declare<HomeStyleItem>(),

        Declare<HomeView>(),
        Declare<HomeMediator>(ViewInfoAttribute{"HomeView", &TypeOf<HomeView>()}),
        Declare<HomeStyleView>(),
        Declare<HomeStyleMediator>(ViewInfoAttribute{"HomeStyleView", &TypeOf<HomeStyleView>()}),
        Declare<StartGameView>(),
        Declare<StartGameMediator>(ViewInfoAttribute{
            .AssetAddress = "StartGameView", .ViewType = &TypeOf<StartGameView>(), .HideParent = true}),
    };
}

} // namespace Quillmarsh
