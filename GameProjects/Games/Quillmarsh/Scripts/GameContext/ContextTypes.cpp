/*
 * Builds the list of types that make up the game's context. The list has four groups: the context
 * itself, its services, its models, and a few types registered without an attribute. The service
 * and model groups share one attribute each, and both attributes name QuillmarshContext as the
 * owner.
 */
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Config/Tables.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/GameContext/GameBridge/GameBridgeService.h"
#include "Quillmarsh/Scripts/GameContext/Model/SettingModel.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "Quillmarsh/Scripts/GameContext/QuillmarshContext.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioService.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/GameContext/Service/TaskService.h"
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"
#include "Quillmarsh/Scripts/Miscs/SceneComponents.h"
#include "Quillmarsh/Scripts/QuillmarshTypes.h"
#include "Quillmarsh/Scripts/Utils/ImageLoaderHelper.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardApiService.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"

namespace Quillmarsh {

TypeList ContextTypes() {
    ContextServiceAttribute service{typeid(QuillmarshContext)};
    ContextModelAttribute model{typeid(QuillmarshContext)};
    // A new service or model has to stand in the group of its kind, since the group decides which
    // attribute it gets. InitLoadingModel and TablesService are absent here because
    // QuillmarshContext adds them by hand, before it registers types from a list.
    return {
        Types<QuillmarshContext>(),
        Types<GameDataHander, EventTrackingHelper, AudioService, GameBridgeService, UserDataService, GameMapDownloader,
              ImageLoaderHelper, LevelConfigHelper, PostcardApiService, PostcardHelper, TaskService, Claims>(service),
        Types<Tables, GameDataModel, EventBlackboard, SettingModel, UserGameModel, UserRedModel>(model),
        Types<StartManager, NetworkHelper, RemoveDuplicate>(),
    };
}

} // namespace Quillmarsh
