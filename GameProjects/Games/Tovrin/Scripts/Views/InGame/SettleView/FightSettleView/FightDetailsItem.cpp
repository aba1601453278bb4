/*
 * Fills one player's card: the figures go to the texts, the user's data to three connected
 * widgets, and the sprite's id is looked up to find a picture.
 */
#include "Tovrin/Scripts/Views/InGame/SettleView/FightSettleView/FightDetailsItem.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/assets/Assets.h"
#include "engine/core/Strings.h"
#include "framework/view/ViewHelper.h"
#include "kits/json/JsonExtension.h"

namespace Tovrin {

void FightDetailsItem::SetData(const FightDetailData& data, Held<BaseMediator> mediator, bool isOwn) {
    TextText_Score->SetText(std::to_string(data.totalScore));
    TextText_CorrectCount->SetText(std::to_string(data.correctNum));
    TextText_MaxCombo->SetText(std::to_string(data.maxComboNum));

    // Copies the user, because the tap can come after `data` has ended.
    auto openPanel = [user = data.user] { Game::Command<OpenUserPanelCommand>()->Execute(WriteJson(user)); };
    ViewHelper::ConnectMediator<UserPortraitMediator>(mediator, UserPortraitView)
        ->Show(isOwn, data.user.portrait, openPanel);
    ViewHelper::ConnectMediator<UserNicknameMediator>(mediator, UserNicknameView)->Show(data.user);
    ViewHelper::ConnectMediator<UserVipOrBrisantMediator>(mediator, UserVipOrBrisantView)->Show(data.user);

    auto sprite = Game::Model<ConfigTableModel>()->ElfSpriteTables().ValueOr(data.spriteId);
    // FightDetailsMediator copies this flag together with the picture to the screen's own icon.
    SpriteIcon->SetEnabled(bool(sprite));
    // Everything else is already set, so an unknown sprite costs the card its picture alone.
    if (!sprite) return;
    // A Code of "Abc" gives "pelorin_img_loading_elves_abc@2x". If there is no such asset, the
    // icon stays enabled with the picture it had.
    auto picture = "pelorin_img_loading_elves_" + ToLower(sprite->Code) + "@2x";
    if (Assets::Contains(picture)) SpriteIcon->SetSprite(Assets::Load<Sprite>(picture).Get<Sprite>());
}

} // namespace Tovrin
