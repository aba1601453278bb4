/*
 * Moves particles in the graphic's own space and draws each as a turned quad. LateUpdate hands the
 * frame's time to Advance, which cuts it into short steps; each step first moves the living
 * particles, then lets RunEmission add new ones through Emit. BuildMesh only reads the result.
 * Play and Stop merely switch the emission, so particles already born live on until their age ends
 * them or Clear removes them.
 */
#include "engine/ui/graphics/ParticleSystem.h"
#include "engine/tasks/Frame.h"
#include <cmath>

namespace Engine {

namespace {

constexpr float LongestStep = 1.f / 30, ShortestRound = 0.01f;

Vec2 Towards(float degrees) { return {std::cos(Radians(degrees)), std::sin(Radians(degrees))}; }

// With steps {1, 1, 0} a life of 0.75 gives place 1.5, halfway between the second and third step,
// so 0.5. At a life of 1 the upper index is held at the last step.
float FactorAt(const std::vector<float>& steps, float life) {
    if (steps.empty()) return 1;
    float place = Clamp01(life) * (steps.size() - 1);
    size_t before = place;
    return Lerp(steps[before], steps[std::min(before + 1, steps.size() - 1)], place - before);
}

} // namespace

std::vector<Ref<ParticleSystem>> ParticleSystem::Systems(ParticleScope scope) const {
    std::vector<Ref<ParticleSystem>> systems{const_cast<ParticleSystem*>(this)};
    if (scope == ParticleScope::Alone) return systems;
    // This system is already first in the list, so it is skipped here lest it be advanced twice.
    for (auto& system : Owner()->GetAllInChildren<ParticleSystem>())
        if (system.Get() != this) systems.push_back(system);
    return systems;
}

void ParticleSystem::Play(ParticleScope scope) {
    for (auto& system : Systems(scope))
        if (!system->_emitting) system->Restart();
}

void ParticleSystem::Stop(ParticleStop stop, ParticleScope scope) {
    for (auto& system : Systems(scope)) system->_emitting = false;
    if (stop == ParticleStop::StopEmittingAndClear) Clear(scope);
}

void ParticleSystem::Clear(ParticleScope scope) {
    for (auto& system : Systems(scope)) {
        system->_particles.clear();
        system->MarkVerticesDirty();
    }
}

// Unlike Play it restarts systems that are emitting too. StartDelay counts as part of the seconds.
void ParticleSystem::Simulate(float seconds, ParticleScope scope) {
    Clear(scope);
    for (auto& system : Systems(scope)) {
        system->Restart();
        system->Advance(seconds);
    }
}

bool ParticleSystem::IsAlive(ParticleScope scope) const {
    // One that does not run would never end, and whoever waits for that would wait for ever.
    for (auto& system : Systems(scope))
        if (system->ActiveAndEnabled() && (system->_emitting || !system->_particles.empty())) return true;
    return false;
}

void ParticleSystem::OnEnable() {
    // Alone, so that enabling a parent does not start a child whose PlayOnEnable is off.
    if (PlayOnEnable) Play(ParticleScope::Alone);
}

void ParticleSystem::OnDisable() { Stop(ParticleStop::StopEmittingAndClear, ParticleScope::Alone); }

void ParticleSystem::Restart() {
    _emitting = _burstDue = true;
    // Time below zero is the delay still to wait. Particles from an earlier run are kept.
    _time = -StartDelay;
    _owed = 0;
}

void ParticleSystem::LateUpdate() {
    if (!_emitting && _particles.empty()) return;
    if (LeavesTrail) {
        // Positions are local and would travel with the object. The old origin seen from the new
        // place is the shift that undoes this: after a move of 10 to the right it is -10. It must
        // happen before Advance, which overwrites _lastPosition.
        Vec2 behind = GetTransform()->ToLocal(_lastPosition).XY();
        for (auto& particle : _particles) particle.position += behind;
    }
    Advance(frame.DeltaTime());
}

void ParticleSystem::Advance(float seconds) {
    _lastPosition = GetTransform()->Position();
    for (; seconds > 0; seconds -= LongestStep) {
        float step = std::min(seconds, LongestStep);
        // Moving comes before emitting, so a newborn particle is first drawn at its birthplace
        // with age 0. A frame of 0.05 s makes one step of 1/30 s and one of 1/60 s.
        if (!_particles.empty()) MoveParticles(step);
        if (_emitting) RunEmission(step);
    }
}

void ParticleSystem::MoveParticles(float seconds) {
    // The exponential makes the loss from drag independent of how the time is cut into steps.
    float kept = std::exp(-Drag * seconds);
    for (auto& particle : _particles) {
        particle.velocity = particle.velocity * kept + Gravity * seconds;
        particle.position += particle.velocity * seconds;
        particle.rotation += particle.spin * seconds;
        particle.age += seconds;
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
    MarkVerticesDirty();
}

void ParticleSystem::RunEmission(float seconds) {
    _time += seconds;
    if (_time < 0) return;
    if (std::exchange(_burstDue, false)) Emit(Burst);
    // In the step that ends the delay only the time past zero counts. The fraction is carried
    // over: a rate of 50 owes 1.67 after 1/30 s, so one is emitted and 0.67 stays. Particles
    // refused by MaxParticles are not owed again.
    _owed += Rate * std::min(seconds, _time);
    Emit(int(_owed));
    _owed -= int(_owed);

    if (_time < Duration) return;
    // A loop keeps the time by which it overran, and the lower bound keeps fmod from dividing by
    // zero when Duration is 0. The next round's burst comes with the next step.
    _time = Looping ? std::fmod(_time, std::max(Duration, ShortestRound)) : Duration;
    _emitting = _burstDue = Looping;
}

float ParticleSystem::Pick(Range range) {
    return Lerp(range.min, range.max, std::generate_canonical<float, 24>(_random));
}

void ParticleSystem::Emit(int count) {
    for (; count > 0 && ParticleCount() < MaxParticles; count--) {
        Rect area = LocalRect();
        Vec2 inDisc = Towards(Pick({0, 360}));
        // The root spreads the particles evenly over the disc: a quarter of them fall within half
        // the radius, which is a quarter of the area. Half the rectangle's size then stretches the
        // disc to an ellipse.
        inDisc = inDisc * std::sqrt(Pick({0, 1}));
        _particles.push_back({.position = area.Center() + inDisc * area.Size() / 2,
                              .velocity = Towards(Pick(Direction)) * Pick(Speed),
                              .age = 0,
                              .lifetime = std::max(Pick(Lifetime), ShortestRound),
                              .size = Pick(Size),
                              .rotation = Pick(Rotation),
                              .spin = Pick(Spin),
                              .color = Colors.empty() ? Color{} : Colors[_random() % Colors.size()],
                              .sprite = _random()});
        MarkVerticesDirty();
    }
}

void ParticleSystem::BuildMesh(MeshBuilder& mesh) {
    for (auto& particle : _particles) {
        // The stored number is reduced only here, so the list of sprites may change length while
        // particles live.
        const Sprite* sprite = Sprites.empty() ? nullptr : Sprites[particle.sprite % Sprites.size()].get();
        mesh.Use(sprite ? sprite->GetTexture() : nullptr, Blend);
        Rect uv = sprite ? sprite->Uv() : Rect{0, 0, 1, 1};

        float life = particle.age / particle.lifetime;
        Color color = particle.color.WithAlpha(particle.color.a * FactorAt(AlphaOverLife, life));
        // Half the width, as a vector along the turned quad; `up` is the same turned by 90 degrees
        // and scaled to the sprite's shape. At size 20 a sprite of 64 x 32 gets half sides of 10
        // and 5.
        Vec2 right = Towards(particle.rotation) * (particle.size * FactorAt(SizeOverLife, life) / 2);
        Vec2 up = Vec2{-right.y, right.x} * (sprite ? sprite->Size().y / sprite->Size().x : 1);
        auto corner = [&](float x, float y) {
            return Vertex{particle.position + right * (2 * x - 1) + up * (2 * y - 1), uv.Min() + uv.Size() * Vec2{x, y},
                          color};
        };
        mesh.AddQuad(corner(0, 0), corner(0, 1), corner(1, 1), corner(1, 0));
    }
}

} // namespace Engine
