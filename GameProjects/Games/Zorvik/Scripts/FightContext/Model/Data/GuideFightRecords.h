#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/NewGuideGameResponseData.h"

namespace Zorvik {

// The messages of the guide's fight, which no server sends. It is played on the first level of the table, and the own
// player is the first. Each call makes a new record without events; the script fills in times and choices.
class GuideFightRecords {
public:
    static constexpr int64_t SecondUserId = 999999999;
    static constexpr IM_CardInfo CenterCard{5, ZorvikCardType::singer};
    // What the own player picks, and the partner.
    static constexpr IM_CardInfo FirstCard{11, ZorvikCardType::sing}, SecondCard{12, ZorvikCardType::sing};

    explicit GuideFightRecords(NewGuideGameResponseData guideData) : _guideData(std::move(guideData)) {}

    // The partner, whose portrait is a sprite of the game.
    static Kesto::Kit::DataStruct::User SecondUser();
    // The three cards on offer, less those taken.
    static std::vector<IM_AvailableCardInfo> AvailableCards(std::initializer_list<IM_CardInfo> taken = {});

    // Messages as a server would send them. Making them needs the fight's context.
    IM_GameStartInfo GetGameStartInfo() const;
    IM_SelectSnippetInfo GetFirstSelectSnippetInfo() const;
    IM_SelectSnippetInfo GetSecondSelectSnippetInfo() const;
    // Without a snippet, for the player chooses that.
    IM_StartSingInfo GetFirstStartSingInfo() const;
    // With the second of the partner's snippets. Raises an Error when the guide's data has fewer.
    IM_StartSingInfo GetSecondStartSingInfo() const;

private:
    IM_GameDataInfo GameData(IM_CardInfo center, std::optional<IM_CardInfo> firstHand,
                             std::optional<IM_CardInfo> secondHand) const;
    IM_GameDataInfo AfterFirstMove() const { return GameData(FirstCard, CenterCard, SecondCard); }
    IM_GameDataInfo AfterSecondMove() const { return GameData(SecondCard, FirstCard, CenterCard); }

    NewGuideGameResponseData _guideData;
};

} // namespace Zorvik
