#pragma once
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitView.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/SnippetOption.h"

namespace GameLauncher {
class CommonUserPortraitMediator;
}

namespace Zorvik {

// One of a challenge card's snippets: free, picked by a player, or sung with a result.
class ChallengeCardOptionItem : public SnippetOption {
public:
    enum class EStatus { Normal, Success, LowPass, Fail, Perfect = 5, Select };

    // With its result, if the update lists one. The update may be empty.
    void SetData(Held<BaseMediator> parent, const IM_SingSnippetInfo& data,
                 Held<IM_ChallengeCardUpdateEvent> cardUpdateEvent, std::function<void()> clickEvent);
    EStatus Status() const { return _status; }
    bool IsSung() const { return _status != EStatus::Normal && _status != EStatus::Select; }
    // The user is who has picked or sung it.
    void SetStatus(EStatus status, int64_t userId);

    FIELDS_OF(SnippetOption, _singResultBg, _singUserPortraitView, _singResult, _singSuccess, _singLowPass,
              _singPerfect, _singFail)

private:
    Held<Sprite> GetSpriteByResult(EStatus status) const;
    void ShowSinger(int64_t userId);

    Ref<SceneObject> _singResultBg;
    Ref<CommonUserPortraitView> _singUserPortraitView;
    Ref<Image> _singResult;
    Held<Sprite> _singSuccess, _singLowPass, _singPerfect, _singFail;
    Held<CommonUserPortraitMediator> _singUserPortraitMediator;
    EStatus _status = EStatus::Normal;
};

} // namespace Zorvik
