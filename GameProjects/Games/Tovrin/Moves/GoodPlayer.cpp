/*
 * Works out the next tap of a duel from the state of the running game. NextMove chooses by the
 * battle's progress between the confirm button and the right answer card, and nothing is tapped
 * until the caller runs the `make` of the Move it gets. No state is kept between calls.
 */
#include "Tovrin/Moves/GoodPlayer.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"
#include "engine/core/Format.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/input/Gestures.h"
#include "framework/view/ViewHelper.h"
#include "setup/hand/VisibleObjects.h"
#include <algorithm>

namespace Tovrin {

namespace {

using GoodPlayer::Move;

// No move when a canvas group blocks the key or something covers its centre. The lambda copies
// `key`, as it runs after this call has returned.
std::optional<Move> TapIfFree(std::string hint, Ref<SceneObject> key) {
    if (!CanvasGroup::AllowsInteraction(*key) || Setup::CoverOf(*key, Gestures::CenterOf(key))) return {};
    return Move{std::move(hint), [key](Setup::Hand& hand) {
                    hand.Tap(key);
                    hand.Wait(0.1);
                }};
}

std::optional<Move> ConfirmSprite() {
    // The first button that can be pressed decides: when it is covered, there is no move, and
    // later ones are not tried.
    for (auto key : Setup::FindVisible("SureButton"))
        if (auto button = key->Get<Button>(); button && button->Interactable())
            return TapIfFree("confirm the sprite", key);
    return {};
}

std::optional<Move> TapRightCard(const ChooseAnswerGroup& cards) {
    for (auto& answer : FightManager::ViewModel()->AnswerPanelData->ChooseAnswerGroupData->AnswerDataList.Value()) {
        auto card = answer->IsCorrect ? cards.FindCard(answer->Id) : nullptr;
        if (!card || card->OptionsType() != EnumAnswerOptionsType::EnableOptions) continue;
        auto text = answer->AnswerText;
        // Keeps the hint on one line.
        std::ranges::replace(text, '\n', '/');
        // `Index` counts from 0, so index 1 is told as card 2.
        return TapIfFree(Format("tap card {} ({})", answer->Index + 1, text), card->Content->Owner());
    }
    return {};
}

} // namespace

std::optional<Move> GoodPlayer::NextMove() {
    auto battle = FightManager::Instance();
    if (!battle || !battle->IsGaming()) return {};
    if (battle->CurrentProgress() == EnumStateMachineType::FightSelectSpriteProgress) return ConfirmSprite();
    auto board = ViewHelper::GetMediator<SongQuizMediator>();
    return board && board->Visible() ? TapRightCard(*board->View()->AnswerPanel->ChooseAnswerGroup) : std::nullopt;
}

} // namespace Tovrin
