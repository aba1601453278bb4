#pragma once
#include "Tovrin/Scripts/FightContext/Model/DataView/TimeCountDownUIData.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/OtherPanel.h"

namespace Tovrin {

// The seconds left for an answer. The last five jump, tick and have the overlay warn.
class TimeCountDownUI : public Component {
public:
    Ref<Text> CountDownText;
    // The ring runs down with the time; the note stands in for both while no answer is due.
    Ref<Image> Ring, Note;
    FIELDS(CountDownText, Ring, Note)

    void Init(Ref<OtherPanel> otherPanel);
    // Shows the full time, for a new round.
    void UpdateTimeText();
    void ShowTime(bool isShow);
    void UpdateText(int64_t seconds);
    static std::string GetRichNumberStr(char digit);

private:
    static constexpr int WarningThreshold = 5;

    void OnTimer(int64_t remainingMs);
    void PlayAnimation();

    Held<TimeCountDownUIData> _data;
    Ref<OtherPanel> _otherPanel;
    int64_t _countTime = 0;
};

} // namespace Tovrin
