#pragma once
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "foundation/Common/MonoSingleton.h"

namespace Quillmarsh {

class ISingle {
public:
    virtual ~ISingle() = default;
    virtual void Dispose() = 0;
};

// Knows the game's MonoSingles, and disposes them when the game's close destroys it.
class ClearResourceseNode : public MonoSingleton<ClearResourceseNode> {
public:
    // The component is an ISingle.
    void AddMono(Ref<Component> single) { _monoSingleList.push_back(single); }
    void RemoveMono(Ref<Component> single);
    // The newest first. A failure is logged and stops nothing.
    void ClearAllSingleton();

private:
    void OnDestroy() override;

    std::vector<Ref<Component>> _monoSingleList;
};

// A component that exists once in a run of the game: class TimeHelper : public MonoSingle<TimeHelper>. Overrides of
// Awake call this one first. Destroying it calls Dispose, so an override of that must be harmless twice.
template <class T> class MonoSingle : public Component, public ISingle {
public:
    // Made on first use, unless one stands in a scene; absent while the game does not run.
    static Ref<T> Ins() {
        if (_ins || !Game::Context()) return _ins;
        auto object = SceneObject::Create(TypeName(typeid(T)));
        object->SurviveSceneLoads();
        return object->template Add<T>();
    }
    // Never makes one.
    static Ref<T> OnlyGetIns() { return _ins; }

    // Destroys its object.
    void Dispose() override {
        if (_ins.Reach() != this) return;
        _ins = nullptr;
        if (auto registry = MonoSingletons::Get(TypeOf<ClearResourceseNode>()).As<ClearResourceseNode>())
            registry->RemoveMono(this);
        Engine::Destroy(Owner());
    }

protected:
    void Awake() override {
        if (_ins) return;
        _ins = static_cast<T*>(this);
        ClearResourceseNode::Instance()->AddMono(this);
    }
    void OnDestroy() override { Dispose(); }

private:
    static inline Ref<T> _ins;
};

} // namespace Quillmarsh
