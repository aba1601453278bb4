#include "GameProjects/GameLauncher/LauncherTypes.h"
#include "GameProjects/GameLauncher/Boot/Boot.h"
#include "GameProjects/GameLauncher/Boot/Main.h"
#include "GameProjects/GameLauncher/Boot/MemoryUsageChanged.h"
#include "GameProjects/GameLauncher/Common/BasePanel/BasePanelMono.h"
#include "GameProjects/GameLauncher/Common/BasePanel/PanelModel.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonLanguageText.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonTables.h"
#include "GameProjects/GameLauncher/Common/Loading/LoadingModel.h"
#include "GameProjects/GameLauncher/Common/View/ComImageGray.h"
#include "GameProjects/GameLauncher/Common/View/CommonButton.h"
#include "GameProjects/GameLauncher/Common/View/HotFixTipText.h"
#include "GameProjects/GameLauncher/Common/View/LanternText.h"
#include "GameProjects/GameLauncher/Common/View/TextFit.h"
#include "GameProjects/GameLauncher/DevTools/MessageBoxDemo.h"
#include "GameProjects/GameLauncher/DevTools/QualityPanel.h"
#include "GameProjects/GameLauncher/DevTools/SimulateStartGameView.h"
#include "GameProjects/GameLauncher/DevTools/StartStopDriver.h"
#include "GameProjects/GameLauncher/DevTools/TestIgnoreIMMediator.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/ApplicationFocusModel.h"
#include "GameProjects/GameLauncher/Model/EnvironmentModel.h"
#include "GameProjects/GameLauncher/Model/GameConfigModel.h"
#include "GameProjects/GameLauncher/Model/GameDynamicParamsModel.h"
#include "GameProjects/GameLauncher/Model/GameInfoModel.h"
#include "GameProjects/GameLauncher/Model/GameStartParamsModel.h"
#include "GameProjects/GameLauncher/Model/RunningGameModel.h"
#include "GameProjects/GameLauncher/Model/UserBackpackModel.h"
#include "GameProjects/GameLauncher/Service/CommonApiService.h"
#include "GameProjects/GameLauncher/Tool/ReplaceAllTexture.h"
#include "GameProjects/GameLauncher/Tool/SafeAreaUseAppRect.h"
#include "GameProjects/GameLauncher/TopView/TopView.h"
#include "GameProjects/GameLauncher/Views/BaseNoticeView/BaseNoticeMediator.h"
#include "GameProjects/GameLauncher/Views/BaseNoticeView/NoticeContentListDragHandler.h"
#include "GameProjects/GameLauncher/Views/CommonRankView/CommonRankDragHandler.h"
#include "GameProjects/GameLauncher/Views/CommonRankView/CommonRankMediator.h"
#include "GameProjects/GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "GameProjects/GameLauncher/Views/EmojiView/EmojiBubbleMediator.h"
#include "GameProjects/GameLauncher/Views/GlobalView/CloseCaptureView.h"
#include "GameProjects/GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameProjects/GameLauncher/Views/InitLoadingView/InitLoadingMediator.h"
#include "GameProjects/GameLauncher/Views/InitLoadingView/ProgressView.h"
#include "GameProjects/GameLauncher/Views/InitLoadingView/StartSceneView.h"
#include "GameProjects/GameLauncher/Views/Loading/LoadingMediator.h"
#include "GameProjects/GameLauncher/Views/MessageBoxView/CommonMessgeBoxMediator.h"
#include "GameProjects/GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "GameProjects/GameLauncher/Views/NetworkStateView/NetworkStateMediator.h"
#include "GameProjects/GameLauncher/Views/RedPoint/RedPointBehaviour.h"
#include "GameProjects/GameLauncher/Views/ShortcutView/ShortcutMediator.h"
#include "GameProjects/GameLauncher/Views/ToastView/ToastMediator.h"
#include "GameProjects/GameLauncher/Views/UserNickname/UserNicknameMediator.h"
#include "GameProjects/GameLauncher/Views/UserNickname/UserVipOrBrisantMediator.h"
#include "GameProjects/GameLauncher/Views/UserProfileView/UserProfileView.h"

namespace GameLauncher {
namespace {

// For a mediator whose layout has the name of its view, and lies in the common package.
template <class View> ViewInfoAttribute InCommon() {
    return {.AssetAddress = TypeOf<View>().Name(), .ViewType = &TypeOf<View>(), .AssetPackage = "Common"};
}

} // namespace

const TypeList& LauncherTypes() {
    const ContextModelAttribute model(typeid(GameLauncherContext));
    static const TypeList types{
        // The launcher's models and services, in the order in which they start.
        Declare<PanelModel>(model),
        Declare<CommonTables>(model),
        Declare<LoadingModel>(model),
        Declare<ApplicationFocusModel>(model),
        Declare<EnvironmentModel>(model),
        Declare<GameConfigModel>(model),
        Declare<GameDynamicParamsModel>(model),
        Declare<GameInfoModel>(model),
        Declare<GameStartParamsModel>(model),
        Declare<RunningGameModel>(model),
        Declare<UserBackpackModel>(model),
        Declare<CommonApiService>(ContextServiceAttribute(typeid(GameLauncherContext))),

        // Start-up.
        Declare<Boot>(),
        Declare<Main>(),
        Declare<MemoryUsageChanged>(),
        Declare<TopView>(),

        // Tools.
        Declare<SafeAreaUseAppRect>(),
        Declare<ReplaceAllTexture>(),
        Declare<ReplaceAllTextureItem>(),
        Declare<QualityPanel>(),
        Declare<MessageBoxDemo>(),
        Declare<SimulateStartGame>(),
        Declare<SimulateStartGameView>(),
        Declare<TestIgnoreIMView>(),
        Declare<IgnoreTypeItem>(),
        Declare<TestIgnoreIMMediator>(InCommon<TestIgnoreIMView>()),
        Test::GameLauncherTest::Declaration(),

        // Message boxes and overlays.
        Declare<GameGlobalView>(),
        Declare<BasePanelMono>(),
        Declare<CloseCaptureView>(),
        Declare<PopupMotion>(),
        Declare<KeySound>(),
        Declare<MessageBoxView>(),
        Declare<MessageBoxBtn>(),
        Declare<CommonMessgeBoxView>(),
        Declare<LoadingView>(),
        Declare<ToastView>(),
        Declare<NetworkStateView>(),
        Declare<InitLoadingView>(),
        Declare<ProgressView>(),
        Declare<StartSceneView>(),
        Declare<MessageBoxMediator>(InCommon<MessageBoxView>()),
        Declare<LoadingMediator>(InCommon<LoadingView>()),
        Declare<ToastMediator>(InCommon<ToastView>()),
        Declare<NetworkStateMediator>(InCommon<NetworkStateView>()),
        Declare<CommonMessgeBoxMediator>(ViewInfoAttribute{"CommonMessgeBoxView", &TypeOf<CommonMessgeBoxView>()}),
        Declare<InitLoadingMediator>(ViewInfoAttribute{"InitLoadingView", &TypeOf<InitLoadingView>()}),

        // Notices, emotes and widgets.
        Declare<CommonLanguageText>(),
        Declare<CommonButton>(),
        Declare<HotFixTipText>(),
        Declare<ComImageGray>(),
        Declare<LanternText>(),
        Declare<TextFitWidth>(),
        Declare<TextObjectFitSize>(),
        Declare<RedPointBehaviour>(),
        Declare<BaseNoticeView>(),
        Declare<NoticeSummaryItem>(),
        Declare<NoticeContentItem>(),
        Declare<NoticeContentListDragHandler>(),
        Declare<EmojiView>(),
        Declare<EmojiBubbleView>(),
        Declare<ShortcutView>(),
        Declare<ShortcutMoveAnimate>(),
        Declare<NewBubbleAnim>(),
        Declare<BaseNoticeMediator>(ViewInfoAttribute{"BaseNoticeView", &TypeOf<BaseNoticeView>()}),
        Declare<EmojiMediator>(ViewInfoAttribute{"EmojiView", &TypeOf<EmojiView>()}),
        Declare<EmojiBubbleMediator>(ViewInfoAttribute{"EmojiBubbleView", &TypeOf<EmojiBubbleView>()}),
        Declare<ShortcutMediator>(ViewInfoAttribute{"ShortcutView", &TypeOf<ShortcutView>()}),

        // Rank list and users.
        Declare<UIScrollView>(),
        Declare<CommonRankView>(),
        Declare<RankStrip>(),
        Declare<RankListPage>(),
        Declare<CommonRankDragHandler>(),
        Declare<RankToggle>(),
        Declare<RankItem>(Operation("SendUserDataToApp", &RankRow::SendUserDataToApp)),
        Declare<RankItemSelf>(Operation("SendUserDataToApp", &RankRow::SendUserDataToApp)),
        Declare<CommonRankMediator>(ViewInfoAttribute{.AssetAddress = "CommonRankView",
                                                      .ViewType = &TypeOf<CommonRankView>(),
                                                      .HideParent = true,
                                                      .AssetPackage = "Common"}),
        Declare<CommonUserPortraitView>(),
        Declare<UserNicknameView>(),
        Declare<UserVipOrBrisantView>(),
        Declare<UserProfileView>(),
        Declare<CommonUserPortraitMediator>(
            ViewInfoAttribute{"CommonUserPortraitView", &TypeOf<CommonUserPortraitView>()}),
        Declare<UserNicknameMediator>(ViewInfoAttribute{"UserNicknameView", &TypeOf<UserNicknameView>()}),
        Declare<UserVipOrBrisantMediator>(ViewInfoAttribute{"UserVipOrBrisantView", &TypeOf<UserVipOrBrisantView>()}),
    };
    return types;
}

} // namespace GameLauncher
