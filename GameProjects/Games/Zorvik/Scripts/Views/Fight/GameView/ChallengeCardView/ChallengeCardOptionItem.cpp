/*
 * Draws one snippet of a challenge card together with its state. SetData fills the texts, looks
 * the snippet up in the update and passes the outcome to SetStatus, which sets _status and all
 * that is drawn from it. SetStatus uses the portrait mediator that SetData connects, so SetData
 * has to come first.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardOptionItem.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void ChallengeCardOptionItem::SetData(Held<BaseMediator> parent, const IM_SingSnippetInfo& data,
                                      Held<IM_ChallengeCardUpdateEvent> cardUpdateEvent,
                                      std::function<void()> clickEvent) {
    // Connected once and kept, as an option is filled again at each refresh.
    if (!_singUserPortraitMediator)
        _singUserPortraitMediator =
            ViewHelper::ConnectMediator<CommonUserPortraitMediator>(parent, _singUserPortraitView);
    // Has to precede the search, because SnippetId() reads the data stored here.
    ShowSnippet(data, std::move(clickEvent));
    // A passing result is cast straight to EStatus, so the numbers of both must agree: a passing 5
    // becomes Perfect. One that does not pass becomes Fail.
    if (cardUpdateEvent)
        for (auto& sung : cardUpdateEvent->snippets)
            if (sung.snippetId == SnippetId())
                return SetStatus(SingResultExtension::IsPass(sung.singResult) ? EStatus(sung.singResult)
                                                                              : EStatus::Fail,
                                 sung.singUserId);
    SetStatus(EStatus::Normal, 0);
}

void ChallengeCardOptionItem::SetStatus(EStatus status, int64_t userId) {
    // Set first, since IsSung() reads it below.
    _status = status;
    _selectBg->SetActive(status == EStatus::Select);
    _singResultBg->SetActive(IsSung());
    _singResult->Owner()->SetActive(IsSung());
    _singResult->SetSprite(GetSpriteByResult(status));
    _singUserPortraitMediator->SetVisible(status != EStatus::Normal);
    if (status != EStatus::Normal) ShowSinger(userId);
}

void ChallengeCardOptionItem::ShowSinger(int64_t userId) {
    auto player = ZorvikFightModel::Ins()->GetPlayerData(userId);
    // An unknown player is only logged; the portrait is then shown with an empty picture.
    if (!player) Log::Error("ChallengeCardOptionItem", "SetStatus get userId:", userId, " PlayerData failed!");
    _singUserPortraitMediator->Show(player ? player->User().portrait : "", {}, true);
}

Held<Sprite> ChallengeCardOptionItem::GetSpriteByResult(EStatus status) const {
    switch (status) {
    case EStatus::Success: return _singSuccess;
    case EStatus::LowPass: return _singLowPass;
    case EStatus::Perfect: return _singPerfect;
    case EStatus::Fail: return _singFail;
    default: return nullptr;
    }
}

} // namespace Zorvik
