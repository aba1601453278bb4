#include "GameLauncher/LauncherTypes.h"
#include "GameLauncher/Boot/Boot.h"
#include "GameLauncher/Boot/Main.h"
#include "GameLauncher/Boot/MemoryUsageChanged.h"
#include "GameLauncher/Common/BasePanel/BasePanelMono.h"
#include "GameLauncher/Common/BasePanel/PanelModel.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguageText.h"
#include "GameLauncher/Common/CommonLanguage/CommonTables.h"
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "GameLauncher/Common/View/ComImageGray.h"
#include "GameLauncher/Common/View/CommonButton.h"
#include "GameLauncher/Common/View/HotFixTipText.h"
#include "GameLauncher/Common/View/LanternText.h"
#include "GameLauncher/Common/View/TextFit.h"
#include "GameLauncher/DevTools/MessageBoxDemo.h"
#include "GameLauncher/DevTools/QualityPanel.h"
#include "GameLauncher/DevTools/SimulateStartGameView.h"
#include "GameLauncher/DevTools/StartStopDriver.h"
#include "GameLauncher/DevTools/TestIgnoreIMMediator.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "GameLauncher/Model/EnvironmentModel.h"
#include "GameLauncher/Model/GameCloseParamsModel.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameDynamicParamsModel.h"
#include "GameLauncher/Model/GameInfoModel.h"
#include "GameLauncher/Model/GameManagerModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "GameLauncher/Model/UnloadingGameModel.h"
#include "GameLauncher/Model/UserBackpackModel.h"
#include "GameLauncher/Service/CommonApiService.h"
#include "GameLauncher/Tool/ReplaceAllTexture.h"
#include "GameLauncher/Tool/SafeAreaUseAppRect.h"
#include "GameLauncher/TopView/TopView.h"
#include "GameLauncher/Views/BaseNoticeView/BaseNoticeMediator.h"
#include "GameLauncher/Views/BaseNoticeView/NoticeContentListDragHandler.h"
#include "GameLauncher/Views/CommonRankView/CommonRankDragHandler.h"
#include "GameLauncher/Views/CommonRankView/CommonRankMediator.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "GameLauncher/Views/EmojiView/EmojiBubbleMediator.h"
#include "GameLauncher/Views/GlobalView/CloseCaptureView.h"
#include "GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameLauncher/Views/InitLoadingView/InitLoadingMediator.h"
#include "GameLauncher/Views/InitLoadingView/ProgressView.h"
#include "GameLauncher/Views/InitLoadingView/StartSceneView.h"
#include "GameLauncher/Views/Loading/LoadingMediator.h"
#include "GameLauncher/Views/MessageBoxView/CommonMessgeBoxMediator.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "GameLauncher/Views/NetworkStateView/NetworkStateMediator.h"
#include "GameLauncher/Views/RedPoint/RedPointBehaviour.h"
#include "GameLauncher/Views/ShortcutView/ShortcutMediator.h"
#include "GameLauncher/Views/ToastView/ToastMediator.h"
#include "GameLauncher/Views/UserNickname/UserNicknameMediator.h"
#include "GameLauncher/Views/UserNickname/UserVipOrBrisantMediator.h"
#include "GameLauncher/Views/UserProfileView/UserProfileView.h"

namespace GameLauncher {

const TypeList& LauncherTypes() {
    const ContextModelAttribute model(typeid(GameLauncherContext));
    const ViewInfoAttribute inCommon{.AssetPackage = "Common"};
    static const TypeList types{
        // The launcher's models and services, in the order in which they start.
        Types<PanelModel, CommonTables, LoadingModel, ApplicationFocusModel, EnvironmentModel, GameCloseParamsModel,
              GameConfigModel, GameDynamicParamsModel, GameInfoModel, GameManagerModel, GameStartParamsModel,
              RunningGameModel, UnloadingGameModel, UserBackpackModel>(model),
        Declare<CommonApiService>(ContextServiceAttribute(typeid(GameLauncherContext))),

        // Start-up.
        Types<Boot, Main, MemoryUsageChanged, TopView>(),

        // Tools.
        Types<SafeAreaUseAppRect, ReplaceAllTexture, ReplaceAllTextureItem, QualityPanel, MessageBoxDemo,
              SimulateStartGame, SimulateStartGameView, TestIgnoreIMView, IgnoreTypeItem>(),
        Declare<TestIgnoreIMMediator>(inCommon),
        Test::GameLauncherTest::Declaration(),

        // Message boxes and overlays.
        Types<GameGlobalView, BasePanelMono, CloseCaptureView, PopupMotion, KeySound, MessageBoxView, MessageBoxBtn,
              CommonMessgeBoxView, LoadingView, ToastView, NetworkStateView, InitLoadingView, ProgressView,
              StartSceneView>(),
        Types<MessageBoxMediator, LoadingMediator, ToastMediator, NetworkStateMediator>(inCommon),
        Types<CommonMessgeBoxMediator, InitLoadingMediator>(),

        // Notices, emotes and widgets.
        Types<CommonLanguageText, CommonButton, HotFixTipText, ComImageGray, LanternText, TextFitWidth,
              TextObjectFitSize, RedPointBehaviour, BaseNoticeView, NoticeSummaryItem, NoticeContentItem,
              NoticeContentListDragHandler, EmojiView, EmojiBubbleView, ShortcutView, ShortcutMoveAnimate,
              NewBubbleAnim, BaseNoticeMediator, EmojiMediator, EmojiBubbleMediator, ShortcutMediator>(),

        // Rank list and users.
        Types<UIScrollView, CommonRankView, RankStrip, RankListPage, CommonRankDragHandler, RankToggle>(),
        Declare<RankItem>(Operation("SendUserDataToApp", &RankRow::SendUserDataToApp)),
        Declare<RankItemSelf>(Operation("SendUserDataToApp", &RankRow::SendUserDataToApp)),
        Declare<CommonRankMediator>(ViewInfoAttribute{.HideParent = true, .AssetPackage = "Common"}),
        Types<CommonUserPortraitView, UserNicknameView, UserVipOrBrisantView, UserProfileView,
              CommonUserPortraitMediator, UserNicknameMediator, UserVipOrBrisantMediator>(),
    };
    return types;
}

} // namespace GameLauncher
