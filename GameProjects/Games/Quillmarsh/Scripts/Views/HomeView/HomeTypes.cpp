/*
 * Gathers the home's types and those of its start pop-up into one list. StartGameMediator is
 * declared apart because it carries an attribute, HideParent, which PopUpMediator::OnLoaded reads
 * back to decide whether the pop-up's bars fade in and out.
 */
#include "Quillmarsh/Scripts/QuillmarshTypes.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeStyleMediator.h"
#include "Quillmarsh/Scripts/Views/HomeView/StartGameMediator.h"
#include "Quillmarsh/Scripts/Views/HomeView/StyleShowTween/LoopingTweens.h"
#include "Quillmarsh/Scripts/Views/HomeView/StyleShowTween/StyleShowTweens.h"

namespace Quillmarsh {

TypeList HomeTypes() {
    return {
        Types<Style00ShowTween, Style90ShowTween, Style7080ShowTween, StyleTiktokShowTween, PostcardBtnTween,
              RotateTween, HomeStyleItem, HomeView, HomeMediator, HomeStyleView, HomeStyleMediator, StartGameView>(),
        Declare<StartGameMediator>(ViewInfoAttribute{.HideParent = true}),
    };
}

} // namespace Quillmarsh
