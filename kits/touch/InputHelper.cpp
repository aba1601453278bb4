/*
 * Answers questions about press, release and position from the first touch on Android and iOS, and
 * from the mouse on other platforms.
 */
#include "kits/touch/InputHelper.h"
#include "engine/io/Application.h"
#include "engine/ui/input/Input.h"

namespace Orbel::Kit::OstrelSupport::InputHelper {
namespace {

// Looks at the front touch only, so further fingers do not count; with no touches it is false.
bool FirstTouchIs(TouchPhase phase) { return !Input::Touches().empty() && Input::Touches().front().phase == phase; }

} // namespace

bool IsPhone() {
    return Application::Platform() == RuntimePlatform::Android || Application::Platform() == RuntimePlatform::IOS;
}

bool IsTouchDown() {
    // Either of the mouse buttons 0 and 1 counts.
    return IsPhone() ? FirstTouchIs(TouchPhase::Began) : Input::MouseWentDown(0) || Input::MouseWentDown(1);
}

bool IsTouchUp() {
    return IsPhone() ? FirstTouchIs(TouchPhase::Ended) : Input::MouseWentUp(0) || Input::MouseWentUp(1);
}

std::optional<Vec3> GetTouchPos() {
    if (!IsPhone()) return Vec3::From(Input::MousePosition());
    if (Input::Touches().empty()) return std::nullopt;
    return Vec3::From(Input::Touches().front().position);
}

} // namespace Orbel::Kit::OstrelSupport::InputHelper
