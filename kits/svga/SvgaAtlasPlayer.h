#pragma once
#include "engine/core/Slot.h"
#include "kits/svga/RawImageUVController.h"
#include "kits/svga/SvgaLoadHandle.h"

namespace AOT::SvgaAtlasPlayer {

struct SvgaAtlasPlayerData;

// Plays an SVGA movie in real time, fitted into the area that its element had at first; each sprite is a child.
//     _movie = SvgaLoadHelper::LoadAssetPackage(SvgaLoadData::WithAtlas(name));
//     _movie->SetComplete([player](auto& loaded) {
//         if (player->Load(loaded.svgaData.svga, loaded.svgaData.textures)) player->Play(0);
//     });
class SvgaAtlasPlayer : public Component {
public:
    // Stops what is playing. Without bytes or pictures it only warns; it raises an Error for bytes that cannot be
    // inflated. Answers whether this movie can now be played.
    bool Load(std::string_view svga, SvgaTextures textures);

    // Shows frame 0. 0 passes are for ever. Ignored while playing. The callback comes an interval after the end.
    void Play(int loopCount, std::function<void()> onFinishCallback = {});
    void Stop();
    void Pause() { _isPaused = true; }
    void Resume() { _isPaused = false; }
    bool IsPlaying() const { return _isPlaying; }

    // In seconds. Load sets it from the movie.
    float FrameInterval() const { return _frameInterval; }
    void SetFrameInterval(float interval = 0.04f) { _frameInterval = interval; }
    // The area to fit into, from the next Load on.
    void SetSize(Vec2 size) { _originSize = size; }
    const std::vector<Ref<RawImageUVController>>& RawImageControllerList() const { return _subSpritesList; }

private:
    void Update() override;
    void OnDestroy() override;

    void ClearSprites();
    void InitialView(SvgaAtlasPlayerData data);
    void FitTo(Vec2 movieSize);
    Ref<RawImageUVController> ControllerAt(size_t index);

    std::vector<Ref<RawImageUVController>> _subSpritesList;
    std::optional<Vec2> _originSize;
    // None without a movie.
    std::optional<int> _totalFrame;
    int _currentFrame = 0, _playedCount = 0, _loopCount = 0;
    bool _isPlaying = false, _isPaused = false;
    float _frameInterval = 0.04f;
    double _elapsedTime = 0;
    Slot<> _onFinishCallback;
};

} // namespace AOT::SvgaAtlasPlayer
