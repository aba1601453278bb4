#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/motion/Sequence.h"

namespace Zorvik {

// Slides in after a failed take, and offers its snippet for the host app's practice list.
class JoinPractice : public Component {
public:
    Ref<ZorvUIButton> Btn_Close, Btn_JoinPractice;
    FIELDS(Btn_Close, Btn_JoinPractice)

    // Unless the snippet is on the list already, or the host has yet to answer an earlier question.
    void TryShow(int snippetId) { Forget(Offer(snippetId)); }

private:
    static constexpr double EnterDuration = 0.25, HoldDuration = 4.5, ExitDuration = 0.25;
    static constexpr auto CollectType = "zorvik";

    void Awake() override;
    void OnDisable() override { _sequence.Kill(); }

    Task<> Offer(int snippetId);
    void Show(int snippetId);
    void Hide() { Owner()->SetActive(false); }
    Task<> OnJoinClick();
    [[nodiscard]] Subscription HoldRequest(int snippetId);

    int _snippetId = 0;
    // While the host is being asked.
    std::optional<int> _requestingSnippetId;
    Vec2 _restPosition;
    Sequence _sequence;
};

} // namespace Zorvik
