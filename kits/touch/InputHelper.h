#pragma once
#include "engine/core/Geometry.h"
#include "kits/KitsModule.h"
#include <optional>

// The first touch on a phone, the mouse elsewhere.
namespace Orbel::Kit::OstrelSupport::InputHelper {

bool IsPhone();
// In this frame. A touch that the system has cancelled does not count as lifted.
bool IsTouchDown();
bool IsTouchUp();
// In pixels; none on a phone that nobody touches.
std::optional<Vec3> GetTouchPos();

} // namespace Orbel::Kit::OstrelSupport::InputHelper
