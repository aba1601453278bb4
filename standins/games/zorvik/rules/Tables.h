#pragma once
#include "engine/core/Json.h"
#include "standins/games/zorvik/rules/Items.h"
#include <functional>

// What the server reads of the game's packed tables. The fields are named as the columns are.
namespace StandIns::CatBand {

struct Level {
    std::string Level_ID, Level_Mood, Level_Difficulty, Level_Name, Unlock_Condition, BOSS_ID, BOSS_Stage, Game_Stage;
    int Level_Index = 0, Is_Show = 0, Daily_Count = 0, IS_LowPass = 0;
    int64_t Team_HP = 0, Team_HP_Max = 0, Boss_Dmg_Base = 0, Boss_HP_Max = 0;
    int Limit_Guide = 0;
    // Keys of texts. The first of an endless level is the name of its mode.
    std::vector<std::string> Level_Text;
    // In a round, and in a fight.
    std::vector<int> Limit_Swap, Limit_Mallet, Limit_Eraser;
    // How many, their price, and the HP that one gives.
    std::vector<int> Revival_Setting;
    FIELDS(Level_ID, Level_Mood, Level_Difficulty, Level_Name, Unlock_Condition, BOSS_ID, BOSS_Stage, Game_Stage,
           Level_Index, Is_Show, Daily_Count, IS_LowPass, Team_HP, Team_HP_Max, Boss_Dmg_Base, Boss_HP_Max, Limit_Guide,
           Level_Text, Limit_Swap, Limit_Mallet, Limit_Eraser, Revival_Setting)

    bool IsEndless() const { return Level_Mood == "endless"; }
};

// One of a boss's bars of HP.
struct Bar {
    std::string BossStage_ID, Group_BossStage_ID, Group_Ques_ID;
    int BOOS_Stage = 0;
    int64_t Stage_Blood = 0;
    FIELDS(BossStage_ID, Group_BossStage_ID, Group_Ques_ID, BOOS_Stage, Stage_Blood)
};

struct Moon {
    std::string GameStage_ID, Group_GameStage_ID, GameStage_Type, Trigger_Condition, Song_Type;
    int Continuous_Rounds = 0, Trigger_Times = 0, Damage_Bonus = 0;
    int GuessSong_Num1 = 0, GuessSong_Num2 = 0, Singer_Num = 0;
    FIELDS(GameStage_ID, Group_GameStage_ID, GameStage_Type, Trigger_Condition, Song_Type, Continuous_Rounds,
           Trigger_Times, Damage_Bonus, GuessSong_Num1, GuessSong_Num2, Singer_Num)
};

struct QuestionSetting {
    std::string Group_Ques_ID, Ques_Type, Difficulty_Setting;
    FIELDS(Group_Ques_ID, Ques_Type, Difficulty_Setting)
};

struct Rating {
    std::string Score_Type, Score_Condition;
    int Score = 0;
    FIELDS(Score_Type, Score_Condition, Score)
};

struct Grade {
    std::string Rank_Name;
    int Threshold = 0;
    FIELDS(Rank_Name, Threshold)
};

// A cat, or the outfit of one kind of card.
struct Skin {
    std::string id, nameKey;
    // None for a cat.
    CardKind kind = CardKind::none;
    int decorationId = 0;
    // Everybody's: the first of its kind.
    bool isDefault = false;
    // A cat's, in per cent and in the order of CardKinds.
    std::array<int, 4> bonuses{};

    bool IsCat() const { return kind == CardKind::none; }
    ItemType Type() const { return IsCat() ? ItemType::cat : ItemType::cardOutfit; }
};

struct Product {
    struct Offer {
        // In days; 0 is for good. A price of 0 is not offered.
        int Expiry = 0, Price_Diamond = 0, Price_Fish = 0;
        FIELDS(Expiry, Price_Diamond, Price_Fish)
    };

    std::string id, itemId;
    ItemType type;
    std::vector<Offer> offers;
};

class Tables {
public:
    // `read` gives the table at an address of the game's package.
    explicit Tables(const std::function<Json(const std::string&)>& read);

    // An unknown id gives null.
    const Level* FindLevel(std::string_view id) const;
    const Skin* FindSkin(std::string_view id) const;
    const Product* FindProduct(std::string_view id) const;

    const Skin& DefaultSkin(CardKind kind) const;
    // The level's, from the first on.
    std::vector<Bar> BarsOf(const Level& level) const;
    // The one that the boss is in after so much damage; beyond the last, that one.
    Bar BarAt(const Level& level, int64_t damage) const;
    // Raises an Error for an unknown id: Parameter("G_051").
    double Parameter(const std::string& id) const;
    int64_t SaveLifeMs() const { return Parameter("G_051") * 1000; }
    // One of the game's own texts, in a language as requests name it; the key if there is none.
    std::string Text(const std::string& key, std::string_view language) const;

    // All in the order of their tables; of the products only those that are shown.
    std::vector<Level> levels;
    std::vector<Bar> bars;
    std::vector<Moon> moons;
    std::vector<QuestionSetting> questions;
    std::vector<Rating> ratings;
    std::vector<Grade> grades;
    // The cats come first.
    std::vector<Skin> skins;
    std::vector<Product> products;

private:
    void AddCats(const Json& cats, const Json& bonuses);
    void AddOutfits(const Json& outfits);
    void AddProducts(const Json& shop);

    std::map<std::string, double> _parameters;
    Json _texts;
};

} // namespace StandIns::CatBand
