/*
 * Resolves the image and loads its sprite by name, both in Start.
 */
#include "Tovrin/Scripts/Scene/ShowBackgroundImage.h"
#include "Tovrin/Scripts/GameContext/Command/ExitCommands.h"
#include "engine/assets/Assets.h"
#include "foundation/Log.h"

namespace Tovrin {

void ShowBackgroundImage::Start() {
    if (!_background) _background = Owner()->Get<Image>();
    // A missing image or name is only logged; just a sprite that fails to load closes the game.
    if (!_background) return Log::Error(this, "_background Image is null or empty!");
    if (_backgroundImageName.empty()) return Log::Error(this, "_backgroundImageName is null or empty!");

    auto sprite = Assets::Load<Sprite>(_backgroundImageName).Get<Sprite>();
    _background->SetSprite(sprite);
    if (!sprite) Forget(CloseBrokenGame());
}

} // namespace Tovrin
