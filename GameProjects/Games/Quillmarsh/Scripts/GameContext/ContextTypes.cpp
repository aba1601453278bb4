#include "GameProjects/Games/Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Config/Tables.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataHander.h"
#include "GameProjects/Games/Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "GameProjects/Games/Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/GameBridge/GameBridgeService.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Model/SettingModel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/QuillmarshContext.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/AudioService/AudioService.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/TaskService.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/UserDataService.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Miscs/SceneComponents.h"
#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/ImageLoaderHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Service/PostcardApiService.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"

namespace Quillmarsh {

TypeList ContextTypes() {
    ContextServiceAttribute service{typeid(QuillmarshContext)};
    ContextModelAttribute model{typeid(QuillmarshContext)};
    return {
        Declare<QuillmarshContext>(),

        Declare<GameDataHander>(service),
        Declare<EventTrackingHelper>(service),
        Declare<AudioService>(service),
        Declare<GameBridgeService>(service),
        Declare<UserDataService>(service),
        Declare<GameMapDownloader>(service),
        Declare<ImageLoaderHelper>(service),
        Declare<LevelConfigHelper>(service),
        Declare<PostcardApiService>(service),
        Declare<PostcardHelper>(service),
        Declare<TaskService>(service),
        Declare<Claims>(service),

        Declare<Tables>(model),
        Declare<GameDataModel>(model),
        Declare<EventBlackboard>(model),
        Declare<SettingModel>(model),
        Declare<UserGameModel>(model),
        Declare<UserRedModel>(model),

        Declare<StartManager>(),
        Declare<NetworkHelper>(),
        Declare<RemoveDuplicate>(),
    };
}

} // namespace Quillmarsh
