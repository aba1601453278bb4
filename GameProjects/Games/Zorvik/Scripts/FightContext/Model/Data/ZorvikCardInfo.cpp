/*
 * Turns a card record of the server into the texts, colour and sprites that the screens show. The
 * constructor looks these up once by card type, so a later change of outfit does not reach a card
 * already built. Describe is separate and static, so that the same wording can be had with the
 * numbers of a moon.
 */
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikCardInfo.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"

namespace Zorvik {

ZorvikCardInfo::ZorvikCardInfo(IM_CardInfo cardInfo, int cardPos) : CardPos(cardPos), CardInfo(cardInfo) {
    auto type = cardInfo.cardType;
    // An empty cell keeps its default texts and sprites; position and record are already set.
    if (type == ZorvikCardType::none) return;
    CardName = Game::Text(ZorvikDefines::CardNameLanguageKeyMaping.at(type));
    // A colour that does not parse leaves the black of the header.
    CardNameColor = Color::Parse(ZorvikDefines::CardColorMaping.at(type)).value_or(CardNameColor);
    CardDesc = Describe(type, nullptr);

    auto model = ZorvikFightModel::Ins();
    // The model or the own player may not exist yet when a card is built, and the default sprites
    // are used then.
    auto* outfit = model && model->SelfPlayerInfo ? model->SelfPlayerInfo->GetCardSkinConfigData(type) : nullptr;
    ResourcesCard = outfit ? outfit->ResourcesCard : ZorvikDefines::CardDefaultSkinResSmallMaping.at(type);
    ResourcesDetail = outfit ? outfit->ResourcesDetail : ZorvikDefines::CardDefaultSkinResBigMaping.at(type);
}

std::string ZorvikCardInfo::Describe(ZorvikCardType cardType, const GameStageConfigData* moon) {
    auto rule = [](const char* id) { return Game::Model<Tables>()->TbGlobalConfig.ValueOr(id, 0); };
    auto text = [&](auto... numbers) {
        return Game::Text(ZorvikDefines::CardDescriptionLanguageKeyMaping.at(cardType), numbers...);
    };
    switch (cardType) {
    case ZorvikCardType::sing: return text();
    case ZorvikCardType::challenge: return text(rule("G_019"), rule("G_018"));
    case ZorvikCardType::songquiz:
        // The numbers of a moon replace those of the global rules, which count as 0 where the
        // table lacks them.
        return moon ? text(moon->GuessSongNum2, moon->GuessSongNum1) : text(rule("G_022"), rule("G_021"));
    case ZorvikCardType::singer: return moon ? text(moon->SingerNum) : text(rule("G_027"));
    default: return "";
    }
}

} // namespace Zorvik
