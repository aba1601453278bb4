#pragma once
#include <string_view>

// The names of the shaders that a material can be made of, each with its properties and their first values.
namespace Engine::Shaders {

// What a graphic without a material is drawn with.
inline constexpr std::string_view Default = "UI/Default";
// Adds its light to what lies below.
inline constexpr std::string_view Additive = "UI/Additive";
// _Gamma 1: above that the grey is darker.
inline constexpr std::string_view Grey = "UI/Grey";
// _FillAmount 0: at 1 all that is drawn is white.
inline constexpr std::string_view Silhouette = "UI/Silhouette";
// Only a slanting band of light, where the picture is opaque. _SweepPos -0.3: it has crossed the graphic at 1.3.
// _SweepWidth 0.2, _SweepColor.
inline constexpr std::string_view Sweep = "UI/Sweep";
// Shows a four-cornered part of the sprite. _BottomUV (0, 0, 1, 0) and _TopUV (0, 1, 1, 1) hold the left and the right
// corner, in 0..1 of the sprite.
inline constexpr std::string_view PictureWindow = "UI/PictureWindow";
// _RoundedCorner: the radii at the bottom left, bottom right, top right and top left. _BorderWidth 0, _BorderColor,
// _Alpha 1. _Width and _Height 0, which stands for the graphic's own.
inline constexpr std::string_view RoundedCorners = "Custom/UI/RoundConor";
// Shows all that was drawn before it, blurred, in the shape and colour of the graphic. _Radius 16, in layout units.
inline constexpr std::string_view Blur = "UI/Blur";
// For meshes. _Color, _Gloss 0.25, _EmissionColor, which needs the keyword _EMISSION, and the keyword _TWO_SIDED.
inline constexpr std::string_view Lit = "Mesh/Lit";

} // namespace Engine::Shaders
