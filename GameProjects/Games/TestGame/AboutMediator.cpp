/*
 * Closes the pop-up from its backdrop or its Done key, starting the leaving motion before removing
 * the view.
 */
#include "TestGame/AboutMediator.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {

void AboutMediator::OnLoaded() {
    for (auto& key : {View()->Mask, View()->Done}) Keep(key->Clicked.Subscribe([this] { Close(); }));
}

void AboutMediator::Close() {
    View()->Motion->Leave();
    ViewHelper::Remove(Self());
}

} // namespace TestGame
