#pragma once
#include "GameLauncher/Views/UserNickname/UserNicknameMediator.h"
#include "GameLauncher/Views/UserNickname/UserVipOrBrisantMediator.h"
#include "Tovrin/Scripts/Skeleton/ElfControl.h"
#include "Tovrin/Scripts/Views/Common/ElfNameView/ElfNameMediator.h"
#include "Tovrin/Scripts/Views/Common/UserPortraitView/UserPortraitMediator.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Tovrin {

// A duellist's portrait, name and badge, and the name of the sprite.
class PKPlayer : public Component {
public:
    // The widgets become sub views of `parent`.
    void Show(Held<BaseMediator> parent, bool isOwn, const User& user, const std::string& elfName);
    Ref<Engine::CanvasGroup> CanvasGroup() const { return GetOrAdd<Engine::CanvasGroup>(); }

    FIELDS(_portraitView, _userNicknameView, _userVipOrBrisantView, _elfNameView)

private:
    Ref<UserPortraitView> _portraitView;
    Ref<UserNicknameView> _userNicknameView;
    Ref<UserVipOrBrisantView> _userVipOrBrisantView;
    Ref<ElfNameView> _elfNameView;
};

// A sprite on its podium.
class PKElf : public Component {
public:
    void Show(const std::string& elfCode);
    Ref<Engine::CanvasGroup> CanvasGroup() const { return GetOrAdd<Engine::CanvasGroup>(); }

    FIELDS(_elfSkeleton)

private:
    Ref<ElfControl> _elfSkeleton;
};

// Up is the user's half, down the rival's.
class PKView : public BaseView {
public:
    Ref<CanvasGroup> BGCenter, ParticleCanvasGroup;
    Ref<Transform> Halves;
    // Each has its pivot on its outer edge, towards which it folds away.
    Ref<Image> BgUp, BgDown;
    Ref<ParticleSystem> Particle;
    Ref<PKPlayer> PlayerUp, PlayerDown;
    Ref<PKElf> ElfUp, ElfDown;
    FIELDS(BGCenter, ParticleCanvasGroup, Halves, BgUp, BgDown, Particle, PlayerUp, PlayerDown, ElfUp, ElfDown)

private:
    // The halves suffice for a tablet, and grow with a wider window.
    void OnEnable() override { OnRectSizeChanged(); }
    void OnRectSizeChanged() override;
};

} // namespace Tovrin
