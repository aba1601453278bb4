/*
 * Reads a movie into a list of child sprites and steps them together through its frames. Load has
 * to succeed before anything can be drawn: it fills _totalFrame, without which Update does
 * nothing, and hands the sprites their frames and pictures. Play resets the counters, and Update
 * then gathers real time and draws a frame per interval until the passes are used up. Children are
 * kept from movie to movie, and spare ones are switched off.
 */
#include "kits/svga/SvgaAtlasPlayer.h"
#include "engine/tasks/Frame.h"
#include "foundation/Log.h"
#include "kits/svga/SvgaAtlasPlayerData.h"

namespace AOT::SvgaAtlasPlayer {

namespace {
void Draw(const std::vector<Ref<RawImageUVController>>& sprites, int number) {
    for (auto& sprite : sprites)
        if (sprite) sprite->DrawFrame(number);
}
} // namespace

bool SvgaAtlasPlayer::Load(std::string_view svga, SvgaTextures textures) {
    if (svga.empty() || textures.empty()) {
        Log::Warning(Format("[SvgaAtlasPlayer] Load() error: {0} is null!", svga.empty() ? "svga" : "textures"));
        return false;
    }
    // A refused call has returned above, and the old movie plays on. From here it is gone, even if
    // InitialView raises or finds no movie.
    Stop();
    _totalFrame.reset();
    ClearSprites();
    InitialView({svga, std::move(textures)});
    return _totalFrame.has_value();
}

void SvgaAtlasPlayer::OnDestroy() {
    _onFinishCallback.Clear();
    ClearSprites();
}

void SvgaAtlasPlayer::ClearSprites() {
    for (auto& sprite : _subSpritesList)
        if (sprite) sprite->SetSprite(nullptr, {});
}

void SvgaAtlasPlayer::InitialView(SvgaAtlasPlayerData data) {
    auto& [params, sprites] = data.MovieEntity;
    if (!params) return Log::Error("[SvgaAtlasPlayer] InitialView() error:movieParams is null！");
    if (params->fps > 0) _frameInterval = 1.f / float(params->fps);
    _totalFrame = params->frames;
    FitTo({params->viewBoxWidth, params->viewBoxHeight});
    // An image key without a picture gives a null texture, which DrawFrame keeps hidden.
    for (size_t i = 0; i < sprites.size(); ++i)
        ControllerAt(i)->SetSprite(data.SpriteTextures.ValueOr(sprites[i].imageKey), std::move(sprites[i].frames));
    for (size_t i = sprites.size(); i < _subSpritesList.size(); ++i) ControllerAt(i)->Owner()->SetActive(false);
}

void SvgaAtlasPlayer::FitTo(Vec2 movieSize) {
    if (!(movieSize.x > 0 && movieSize.y > 0)) return;
    auto rectangle = GetTransform();
    // Kept once, since the next lines overwrite what it is measured from. A 200 x 200 movie
    // shrinks an area of 100 x 50 to 50 x 50; measured again, that would fit a following 200 x 100
    // movie at 0.25 instead of 0.5.
    if (!_originSize) _originSize = rectangle->Size() * rectangle->LocalScale().XY();
    rectangle->SetSize(movieSize);
    rectangle->SetLocalScale(Vec3::All(std::min(_originSize->x / movieSize.x, _originSize->y / movieSize.y)));
}

Ref<RawImageUVController> SvgaAtlasPlayer::ControllerAt(size_t index) {
    // The list grows by one at most, so new indices have to be asked for in order.
    if (index == _subSpritesList.size()) _subSpritesList.emplace_back();
    if (!_subSpritesList[index])
        _subSpritesList[index] = SceneObject::Create(Format("sprite{0}", index), Owner())->Add<RawImageUVController>();
    _subSpritesList[index]->Owner()->SetActive(true);
    return _subSpritesList[index];
}

void SvgaAtlasPlayer::Play(int loopCount, std::function<void()> onFinishCallback) {
    if (_isPlaying) return;
    Stop();
    _loopCount = loopCount;
    _onFinishCallback = std::move(onFinishCallback);
    _isPlaying = true;
    // Or the last picture of an earlier run would stand until the first interval is over.
    if (_totalFrame) Draw(_subSpritesList, 0);
}

// Neither hides the picture nor calls the callback.
void SvgaAtlasPlayer::Stop() {
    _isPlaying = _isPaused = false;
    _currentFrame = _playedCount = 0;
    _elapsedTime = 0;
}

void SvgaAtlasPlayer::Update() {
    if (!_isPlaying || _isPaused || !_totalFrame) return;
    _elapsedTime += frame.RealDeltaTime();
    // A double of 0.1 lies just under the float 0.1 of a movie at 10 frames a second, so the two
    // are compared as floats. The lower bound below catches the tiny negative rest.
    if (float(_elapsedTime) < _frameInterval) return;
    // After a long frame it makes up for one interval, and does not race through all that it has missed.
    _elapsedTime = std::clamp<double>(_elapsedTime - _frameInterval, 0, _frameInterval);

    // Tested before drawing, so the last picture stands for its full interval. With 3 frames and 2
    // passes, the seventh interval ends the run.
    if (_currentFrame >= *_totalFrame) {
        _currentFrame = 0;
        if (_loopCount != 0 && ++_playedCount >= _loopCount) {
            // Cleared before the callback runs, since Play does nothing while it is set.
            _isPlaying = false;
            return _onFinishCallback.CallOnce();
        }
    }
    Draw(_subSpritesList, _currentFrame++);
}

} // namespace AOT::SvgaAtlasPlayer
