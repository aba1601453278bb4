#pragma once
#include "Zorvik/Scripts/Skeleton/CatControl.h"
#include "engine/assets/AssetHandle.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/ParticleSystem.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

struct CatSkinConfigData;

// A player's cat: the part FightCat. It fades with what is above it. Every failure is logged; without a figure its
// animations do nothing and take no time.
class FightCatUI : public Component {
public:
    Ref<Image> CatImage;
    Ref<Transform> CatSkeletonParent;
    // The effect and the text may be absent.
    Ref<ParticleSystem> ReviveEffect;
    Ref<Text> ReconnectText;
    FIELDS(CatImage, CatSkeletonParent, ReviveEffect, ReconnectText)

    // The second player's faces the other way. An unknown cat is a silhouette.
    void SetData(const std::string& catId, bool isFirst);
    void Clear();
    // Without a connection it is half there, and says so.
    void ShowConnect(bool isConnect);
    // Its still picture, until the next animation.
    void ShowSprite();
    // One of its greetings; empty when it has none.
    std::string GetEntranceText() const;

    void PlayAnimation(ECatAnimationType type, bool isLoop);
    // Ends its defeat, if it is in one.
    void StandUp();
    float GetAnimationDuration(ECatAnimationType type);
    // Freezes it in its first pose.
    void ResetSkeletonAnimation();
    // Ends normally when the effect has died down or the token is cancelled.
    Task<> PlayRevive(CancellationToken token);

    void SetColor(Color color);
    void SetAlpha(float alpha);
    Tween DoFade(float targetAlpha, double duration, Ease ease);

private:
    void LoadFigure();
    void ShowFigure(bool isShown);
    void ShowPicture(const std::string& address);

    const CatSkinConfigData* _data = nullptr;
    Ref<CatControl> _figure;
    AssetHandle _catHandle;
    bool _isDown = false;
};

} // namespace Zorvik
