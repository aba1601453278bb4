#pragma once
#include "engine/render/Sprite.h"
#include "engine/ui/graphics/Graphic.h"
#include <random>

namespace Engine {

enum class ParticleScope { WithChildren, Alone };
enum class ParticleStop { StopEmitting, StopEmittingAndClear };

// Small sprites that fly out of the ellipse in its rectangle. As a graphic it is drawn in the order of the tree, and
// fades and is masked with what is above it. Disabling stops and clears it. It takes no touches.
class ParticleSystem : public Graphic {
public:
    // Each particle draws its own value from such a range.
    struct Range {
        float min = 0, max = 0;
        FIELDS(min, max)
    };

    ParticleSystem() { _raycastTarget = false; }

    // The emission, in seconds: `Burst` particles when each round begins, and `Rate` a second throughout.
    float Duration = 1, StartDelay = 0, Rate = 0;
    int Burst = 0, MaxParticles = 300;
    bool Looping = false, PlayOnEnable = true;

    // A particle takes one of each list. Without sprites it is a plain square.
    std::vector<Held<Sprite>> Sprites;
    std::vector<Color> Colors;
    BlendMode Blend = BlendMode::Normal;

    // In layout units, seconds and degrees. The direction is anticlockwise from the right; the size is the width.
    Range Lifetime{1, 1}, Speed{100, 100}, Direction{0, 360}, Size{20, 20}, Rotation, Spin;
    Vec2 Gravity;
    // How quickly the speed dies down: at 1 it loses 63 % in a second.
    float Drag = 0;
    // Factors at even steps from a particle's birth to its end.
    std::vector<float> SizeOverLife, AlphaOverLife{1, 1, 0};
    // Particles stay where they were born when the object moves on.
    bool LeavesTrail = false;

    // The children are the systems on the active objects below. Play starts from the beginning unless it is emitting.
    void Play(ParticleScope scope = ParticleScope::WithChildren);
    void Stop(ParticleStop stop = ParticleStop::StopEmitting, ParticleScope scope = ParticleScope::WithChildren);
    void Clear(ParticleScope scope = ParticleScope::WithChildren);
    // Starts afresh and jumps ahead; it plays on from there.
    void Simulate(float seconds, ParticleScope scope = ParticleScope::WithChildren);
    // It has particles, or will emit more.
    bool IsAlive(ParticleScope scope = ParticleScope::WithChildren) const;
    bool IsPlaying() const { return IsAlive(ParticleScope::Alone); }
    int ParticleCount() const { return int(_particles.size()); }
    // Within the round.
    float Time() const { return std::max(_time, 0.f); }

    FIELDS_OF(Graphic, Duration, StartDelay, Rate, Burst, MaxParticles, Looping, PlayOnEnable, Sprites, Colors, Blend,
              Lifetime, Speed, Direction, Size, Rotation, Spin, Gravity, Drag, SizeOverLife, AlphaOverLife, LeavesTrail)

protected:
    void OnEnable() override;
    void OnDisable() override;
    void BuildMesh(MeshBuilder& mesh) override;

private:
    struct Particle {
        Vec2 position, velocity;
        float age, lifetime, size, rotation, spin;
        Color color;
        size_t sprite;
    };

    void LateUpdate() override;
    std::vector<Ref<ParticleSystem>> Systems(ParticleScope scope) const;
    void Restart();
    void Advance(float seconds);
    void MoveParticles(float seconds);
    void RunEmission(float seconds);
    void Emit(int count);
    float Pick(Range range);

    std::vector<Particle> _particles;
    std::minstd_rand _random{uint32_t(InstanceId() % 1000003) * 2654435761u};
    Vec3 _lastPosition;
    float _time = 0, _owed = 0;
    bool _emitting = false, _burstDue = false;
};

} // namespace Engine
