#include "GameProjects/Games/TestGame/Gallery/Showcase.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameProjects/GameLauncher/Views/CommonRankView/CommonRankMediator.h"
#include "GameProjects/Games/TestGame/Gallery/PeopleMediator.h"
#include "GameProjects/Games/TestGame/Gallery/ToolShowcases.h"
#include "GameProjects/Games/TestGame/Gallery/NoticeMediator.h"
#include "GameProjects/Games/TestGame/Gallery/PicturesMediator.h"
#include "GameProjects/Games/TestGame/Gallery/RedDotsMediator.h"
#include "GameProjects/Games/TestGame/Gallery/SeatsMediator.h"
#include "GameProjects/Games/TestGame/Gallery/WidgetsMediator.h"
#include "GameProjects/Games/TestGame/Sample/SampleMediator.h"
#include "GameProjects/Games/TestGame/Studio/StudioMediator.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {

namespace {

template <class Mediator> Task<> ShowScreen(Held<BaseContext>, Held<BaseMediator> home) {
    ViewHelper::LoadSubView<Mediator>(home, false);
    co_return;
}

Task<> ShowRanks(Held<BaseContext>, Held<BaseMediator> home) {
    ViewHelper::LoadSubView<CommonRankMediator>(home, false)->SetData(CommonLanguages::Get(ELanguageKey::Points));
    co_return;
}

Task<> ShowNotices(Held<BaseContext>, Held<BaseMediator> home) {
    return ViewHelper::LoadSubView<NoticeMediator>(home, false)->Show();
}

} // namespace

std::vector<Showcase> AllShowcases() {
    std::vector<Showcase> all{{"Card fight", ShowScreen<SampleMediator>}, {"Studio", ShowScreen<StudioMediator>}};
    all.push_back({"Rank list", ShowRanks});
    all.push_back({"People", ShowScreen<PeopleMediator>});
    all.push_back({"Notices", ShowNotices});
    all.push_back({"Red dots", ShowScreen<RedDotsMediator>});
    all.push_back({"Emotes and chat", ShowScreen<SeatsMediator>});
    all.push_back({"Pictures", ShowScreen<PicturesMediator>});
    all.push_back({"Widgets", ShowScreen<WidgetsMediator>});
    all.push_back({"Quality", ShowQualityPanel});
    all.push_back({"Replace textures", ShowTextureTool});
    all.push_back({"Ignore messages", ShowIgnoreList});
    return all;
}

} // namespace TestGame
