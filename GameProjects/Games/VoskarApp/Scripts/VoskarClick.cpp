/*
 * Connects the loaded model with the host and with the finger. Start collects the teeth, binds the
 * host's commands and then reports success, or reports the failure if a step throws. Commands that
 * name an element look it up among the teeth and their doubles and change its material or
 * visibility. A touch is judged in two steps: what finger down records decides at finger up
 * whether it was a tap that the host should hear of.
 */
#include "VoskarApp/Scripts/VoskarClick.h"
#include "GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "VoskarApp/Scripts/GameContext/VoskarContext.h"
#include "engine/core/Json.h"
#include "engine/ui/graphics/HitTest.h"
#include "foundation/Common/AnimatorExtension.h"
#include "foundation/Common/GlobalInputManager.h"
#include "foundation/Log.h"
#include "kits/reports/CairnelSenderService.h"

namespace Voskar {
namespace {

// In the order of ETeethColor.
constexpr Color TeethColors[] = {{0.906, 0.906, 0.906, 1}, {0, 0.78, 1, 1}, {1, 0, 0, 1}, {0, 1, 0.12, 1}};

Material& MaterialOf(Ref<SceneObject> element) { return *element->Get<MeshRenderer>()->OwnMaterial(); }

void Paint(Material& material, Color color) {
    material.SetColor("_Color", color);
    material.SetKeyword("_EMISSION", false);
}

void Glow(Material& material, Color color) {
    material.SetKeyword("_EMISSION", true);
    material.SetColor("_EmissionColor", color);
}

} // namespace

void VoskarClick::Start() {
    _model = Contexts::GetModel<VoskarContext, VoskarModel>();
    if (!animator) animator = Get<Animator>();
    auto input = GlobalInputManager::Instance();
    Keep(input->OnMouseLeftDownCallBack.Subscribe([this](Vec3 at) { OnTouchDownTeeth(at.XY()); }));
    Keep(input->OnMouseLeftUpCallBack.Subscribe([this](Vec3 at) { OnTouchUpTeeth(at.XY()); }));
    Keep(input->OnMouseLeftHoldDownCallBack.Subscribe([this](Vec3 at) { OnModelRotate(at.XY()); }));
    // The teeth come first, because InitCallback lists them for the host. An error from either
    // call is reported with the same prefix, such as "InitCallback() error:The model has no child
    // 'voskar'".
    try {
        FindAllTeeth();
        InitCallback();
    } catch (const std::exception& error) {
        SendLoadFailedMsg(std::string("InitCallback() error:") + error.what() + "\n" + Origin(error));
    }
}

void VoskarClick::FindAllTeeth() {
    auto holder = Owner()->Find("voskar");
    if (!holder) throw Error("The model has no child 'voskar'");
    for (auto& child : holder->Children()) {
        // The word may stand anywhere in the name, so a child called just "teeth" is taken for a
        // tooth as well and needs a mesh.
        if (!child->Name().contains("teeth")) continue;
        // The rest position is read now, before an animation can move the tooth.
        Tooth tooth{child, child->Get<MeshCollider>(), child->Get<MeshRenderer>(),
                    child->GetTransform()->LocalPosition()};
        if (!tooth.renderer) throw Error("The tooth '" + child->Name() + "' has no mesh");
        teethList.push_back(tooth);
    }
    for (auto& child : Owner()->Children())
        if (child->Name().starts_with("upper_teeth_shut")) shutTeethList.push_back(child);
    // The doubles stand for the last teeth. With ten lower and six upper teeth, six doubles belong
    // to numbers 11 to 16, and more doubles than teeth would leave one without a partner.
    if (shutTeethList.size() > teethList.size()) throw Error("The model has more shut teeth than teeth");
}

// The order matters here: the launcher learns of the start first, then the commands are bound, and
// only then does the host hear that it may send them.
void VoskarClick::InitCallback() {
    isControl = true;
    Init(true);
    if (auto changeState = Launcher::Command<ChangeStateCommand>())
        changeState->Execute(EOstrelState::StartGame, "Voskar");
    // The host may have closed the viewer inside that call.
    if (IsDestroyed()) return;

    // The model sets this before it reports `release`, so the toy is given up before the host
    // hears of the end.
    Keep(_model->IsDestroy().Subscribe([this](bool isDestroy) {
        if (isDestroy) Destroy(Owner());
    }));
    // Comes before onLoadSucceed, since the host may send a command from inside that report.
    initBridgeListener();
    Bridge().onLoadSucceed(WriteJson(ElementNames()), WriteJson(AnimatorExtension::GetAllAnimateName(animator)));
    updateMatrix(_model->InitMatrix());
}

void VoskarClick::initBridgeListener() {
    auto& listener = *_model->BridgeListener();
    // The slots take different arguments, so both parameters are generic. Each slot gets the
    // member function bound to this object.
    auto bind = [this](auto& slot, auto operation) { Keep(slot.Hold(std::bind_front(operation, this))); };
    bind(listener.ChangeElementColorFactorEvent, &VoskarClick::changeElementColorFactor);
    bind(listener.ChangeElementEmissiveEvent, &VoskarClick::changeElementEmissiveFactor);
    bind(listener.ClearAnimatorsEvent, &VoskarClick::clearAnimators);
    bind(listener.HideElementEvent, &VoskarClick::hideElement);
    bind(listener.RemoveAnimatorEvent, &VoskarClick::removeAnimator);
    bind(listener.ResetElementMaterialEvent, &VoskarClick::resetElementMaterial);
    bind(listener.ShowElementEvent, &VoskarClick::showElement);
    bind(listener.UpdateMatrixEvent, &VoskarClick::updateMatrix);
    bind(listener.UpdateMaximumRotateDegreeRangeEvent, &VoskarClick::updateMaximumRotateDegreeRange);
    bind(listener.SetTouchEnabledEvent, &VoskarClick::setTouchEnabled);
    bind(listener.PlayAnimatorEvent, &VoskarClick::playAnimator);
    bind(listener.SetAnimatorToLastFrameEvent, &VoskarClick::setAnimatorToLastFrame);
    bind(listener.RotateToEvent, &VoskarClick::rotateTo);
    bind(listener.ProvideModelRotateXYEvent, &VoskarClick::provideModelRotateXY);
    // Must come last, so that no command finds a slot without its operation.
    listener.Listen();
}

// The root comes first, then the teeth, then the doubles. Element commands know only the names
// after the first, because GetTeethByName does not look at the root.
std::vector<std::string> VoskarClick::ElementNames() const {
    std::vector<std::string> names{Owner()->Name()};
    for (auto& tooth : teethList) names.push_back(tooth.object->Name());
    for (auto& shutTooth : shutTeethList) names.push_back(shutTooth->Name());
    return names;
}

void VoskarClick::SendLoadFailedMsg(const std::string& errMsg) {
    Log::Error("VoskarClick", errMsg);
    Bridge().onLoadFailed(errMsg);
}

// Without the service the line is dropped.
void VoskarClick::ReportLog(std::string line) {
    if (auto sender = Launcher::Service<Kesto::Kit::Cairnel::CairnelSenderService>())
        sender->ReportLog(std::move(line));
}

void VoskarClick::changeElementColorFactor(std::string elementName, float r, float g, float b, float a) {
    if (auto element = GetTeethByName(elementName)) Paint(MaterialOf(element), {r, g, b, a});
}

void VoskarClick::changeElementEmissiveFactor(std::string elementName, float r, float g, float b) {
    if (auto element = GetTeethByName(elementName)) Glow(MaterialOf(element), {r, g, b, 1});
}

// Paints the grey that the table has for Origin, 0.906 in each channel, and ends a glow. The
// colour from the model's file is not read again.
void VoskarClick::resetElementMaterial(std::string elementName) {
    if (auto element = GetTeethByName(elementName)) SetTeethColor(element, ETeethColor::Origin);
}

void VoskarClick::SetElementActive(const std::string& elementName, bool isActive) {
    if (auto element = GetTeethByName(elementName)) element->SetActive(isActive);
}

// Teeth are searched before doubles, and of two equal names the first wins. The callers take null
// as nothing to do.
Ref<SceneObject> VoskarClick::GetTeethByName(const std::string& name) const {
    if (name.empty()) return nullptr;
    for (auto& tooth : teethList)
        if (tooth.object->Name() == name) return tooth.object;
    for (auto& shutTooth : shutTeethList)
        if (shutTooth->Name() == name) return shutTooth;
    Log::Error("VoskarClick", "GetTeethByName() find " + name + " fail");
    return nullptr;
}

void VoskarClick::SetTeethColor(Ref<SceneObject> teeth, ETeethColor colorType) {
    // The enum's value is the index, so the table and ETeethColor must be changed together.
    Color color = TeethColors[int(colorType)];
    Paint(MaterialOf(teeth), color);
    // Has to follow Paint, which switches the emission off. Origin is left without a glow.
    if (colorType != ETeethColor::Origin) Glow(MaterialOf(teeth), color);
}

// Begins a new touch, so a drag from the last one no longer counts. The touch belongs to the model
// only if no interface element lies under the finger.
void VoskarClick::OnTouchDownTeeth(Vec2 touchPos) {
    touchPosBefore = touchPos;
    isDrag = false;
    _isOnModel = HitTest::All(touchPos).empty();
}

// A tap needs touch switched on, a start on the model's side and no drag in between. The nearest
// collider gives the name, so parts other than teeth are reported too, and a tap beside the model
// reports nothing.
void VoskarClick::OnTouchUpTeeth(Vec2 touchPos) {
    if (!isControl || !_isOnModel || isDrag || IsDestroyed()) return;
    if (auto hit = MeshCollider::Pick(Camera::Main()->RayThrough(touchPos)))
        Bridge().onElementClicked(hit->collider->Owner()->Name());
}

} // namespace Voskar
