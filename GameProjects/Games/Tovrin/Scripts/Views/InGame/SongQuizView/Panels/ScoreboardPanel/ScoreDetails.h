#pragma once
#include "Tovrin/Scripts/FightContext/Model/DataView/ScoreBoardData.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Board.h"

namespace Tovrin {

// A thing that a line of a score can show. Its SetData shows it, and gives its height.
class ScoreDetailsUI : public Component {
public:
    float HeightSize() const { return GetTransform()->Size().y; }

protected:
    float Show();
};

// Points for the answer itself.
class QuestionDetailsUI : public ScoreDetailsUI {
public:
    Ref<Text> StateText, ScoreChangeText;
    FIELDS(StateText, ScoreChangeText)

    float SetData(EnumDetailItemReasonType reason, int score, int combo, EnumDifficultyType difficulty);
};

// A skill, with the head of the sprite whose it is.
class SkillDetailsUI : public ScoreDetailsUI {
public:
    Ref<Image> IconImage;
    Ref<Text> SkillNameText;
    // Tells what the skill has done. The rival's small lines have none.
    Ref<Text> ComboText;
    FIELDS(IconImage, SkillNameText, ComboText)

    // Without a skill the line is blank.
    float SetData(int64_t userId, int score, const SkillInfo* skill, bool isMini);

private:
    void ShowIcon(int64_t spriteOwner);
    static std::string BriefOf(const SkillInfo& skill);
};

// The sum of the lines.
class TotalScoreUI : public ScoreDetailsUI {
public:
    Ref<Text> TotalScoreText;
    FIELDS(TotalScoreText)

    // With the animation it pops and counts on from the last value.
    float SetData(int total, bool playAnim);
    int Value() const { return _currentScoreValue; }

private:
    void Write(int value);

    int _currentScoreValue = 0;
};

} // namespace Tovrin
