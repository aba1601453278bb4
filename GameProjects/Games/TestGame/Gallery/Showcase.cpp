#include "GameProjects/Games/TestGame/Gallery/Showcase.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameProjects/GameLauncher/Views/CommonRankView/CommonRankMediator.h"
#include "GameProjects/Games/TestGame/Gallery/NoticeMediator.h"
#include "GameProjects/Games/TestGame/Gallery/OverlayShowcases.h"
#include "GameProjects/Games/TestGame/Gallery/PeopleMediator.h"
#include "GameProjects/Games/TestGame/Gallery/PicturesMediator.h"
#include "GameProjects/Games/TestGame/Gallery/RedDotsMediator.h"
#include "GameProjects/Games/TestGame/Gallery/Sample/SampleMediator.h"
#include "GameProjects/Games/TestGame/Gallery/SeatsMediator.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/StudioMediator.h"
#include "GameProjects/Games/TestGame/Gallery/ToolShowcases.h"
#include "GameProjects/Games/TestGame/Gallery/VoiceRoom/VoiceRoomMediator.h"
#include "GameProjects/Games/TestGame/Gallery/WidgetsMediator.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {
namespace {

template <class Mediator> Task<> ShowScreen(Held<BaseContext>, Held<BaseMediator> home) {
    ViewHelper::LoadSubView<Mediator>(home, false);
    co_return;
}

Task<> ShowRanks(Held<BaseContext>, Held<BaseMediator> home) {
    ViewHelper::LoadSubView<CommonRankMediator>(home, false)->SetData({}, CommonLanguages::Get(ELanguageKey::Points));
    co_return;
}

Task<> ShowNotices(Held<BaseContext>, Held<BaseMediator> home) {
    return ViewHelper::LoadSubView<NoticeMediator>(home, false)->Show();
}

} // namespace

std::vector<Showcase> AllShowcases() {
    std::vector<Showcase> all{
        {"Sample screen", ShowScreen<SampleMediator>, "icon_mic"},
        {"Voice room", ShowScreen<VoiceRoomMediator>, "icon_chat"},
        {"Rank list", ShowRanks, "icon_rank"},
        {"Notices", ShowNotices, "icon_notice"},
        {"Emotes", ShowScreen<SeatsMediator>, "icon_smile"},
        {"People", ShowScreen<PeopleMediator>, "icon_crown"},
        {"Studio", ShowScreen<StudioMediator>, "icon_gem"},
        {"Pictures", ShowScreen<PicturesMediator>, "icon_gallery"},
        {"Widgets", ShowScreen<WidgetsMediator>, "icon_bag"},
        {"Red dots", ShowScreen<RedDotsMediator>, "icon_pin"},
    };
    for (auto& showcase : OverlayShowcases()) all.push_back(showcase);
    all.push_back({"Quality", ShowQualityPanel, "icon_settings"});
    all.push_back({"Textures", ShowTextureTool, "icon_pen"});
    all.push_back({"Ignore list", ShowIgnoreList, "icon_eraser"});
    return all;
}

} // namespace TestGame
