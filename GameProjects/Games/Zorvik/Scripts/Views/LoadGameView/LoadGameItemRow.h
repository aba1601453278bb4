#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/ArchiveRecords.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {
class CommonUserPortraitMediator;
class CommonUserPortraitView;
class UserNicknameMediator;
class UserNicknameView;
} // namespace GameLauncher

namespace Zorvik {

struct BossConfigData;
struct BossStageConfigData;

class LoadUserItem : public Component {
public:
    Ref<GameLauncher::CommonUserPortraitView> CommonUserPortraitView;
    Ref<GameLauncher::UserNicknameView> UserNicknameView;
    FIELDS(CommonUserPortraitView, UserNicknameView)

    void Init(Held<BaseMediator> screen);
    void SetData(const User& user);
    void ResetView() { Owner()->SetActive(false); }

private:
    Held<CommonUserPortraitMediator> _portrait;
    Held<UserNicknameMediator> _nickname;
};

// The boss as it stood when the fight was saved.
class LoadBossInfo : public Component {
public:
    // BloodNextTop lies behind the bar, in the colour of the next one.
    Ref<Image> BossStaticSkin, BloodTop, BloodNextTop;
    Ref<Text> BloodText, BossStageText;
    FIELDS(BossStaticSkin, BloodTop, BloodNextTop, BloodText, BossStageText)

    void SetData(int64_t totalDamage, bool isEndless, const BossConfigData& boss, const BossStageConfigData& stage);
};

// One save of the list.
class LoadGameItemRow : public Component {
public:
    // It carries the row's key.
    Ref<CanvasGroup> Content;
    Ref<Text> ModeNameText, DifficultyText, TimeText;
    Ref<Image> Difficulty;
    std::vector<Ref<Zorvik::LoadUserItem>> LoadUserItem;
    Ref<Zorvik::LoadBossInfo> LoadBossInfo;
    FIELDS(Content, ModeNameText, DifficultyText, TimeText, Difficulty, LoadUserItem, LoadBossInfo)

    // Once.
    void Init(Held<BaseMediator> screen, std::function<void(const ArchiveListItem&)> onClick);
    // A save whose level, boss or bar the tables lack is logged, and leaves the row blank.
    void SetData(const ArchiveListItem& save);

private:
    void ShowUsers();

    ArchiveListItem _save;
};

} // namespace Zorvik
