/*
 * Holds the GLSL text of the shaders and picks its parts. The kind of a shader alone chooses its
 * vertex source and its inputs, so a body can count on the variables declared for its kind.
 * Material bodies read their own picture through Texel, whose form PLAIN and SPREAD choose, so one
 * body serves all of them. Find searches the table of material shaders; those for whole pictures
 * are kept apart from it.
 */
#include "engine/render/gpu/Shader.h"
#include "engine/render/Shaders.h"

// Pictures on the device have their top row first, so all that is drawn is turned upside down on its way there.
namespace Engine {

namespace {

// `view` has a corner in xy and a size in zw. With (0, 0, 100, 50) the position (25, 50) becomes
// (-0.5, 1), and turned over (-0.5, -1).
constexpr std::string_view FlatVertex = R"(
layout(location = 0) in vec2 inPosition;
layout(location = 1) in vec2 inUv;
layout(location = 2) in vec2 inLocal;
layout(location = 3) in vec4 inColor;
uniform vec4 view;
out vec2 uv, local;
out vec4 color;
void main() {
    vec2 seen = (inPosition - view.xy) / view.zw * 2.0 - 1.0;
    gl_Position = vec4(seen.x, -seen.y, 0.0, 1.0);
    uv = vec2(inUv.x, 1.0 - inUv.y);
    local = inLocal;
    color = inColor;
})";

// The bias leans to the larger of two mipmaps, which keeps edges sharp. Only one is read: a mixture of both takes a
// software renderer half as long again, and looks no better.
// A distance field is read once for each quarter of the pixel, so that thin strokes keep their weight.
constexpr std::string_view FlatInputs = R"(
in vec2 uv, local;
in vec4 color;
uniform sampler2D picture, backdrop;
uniform vec2 size, targetSize;
uniform vec4 region;
#if defined(PLAIN)
vec4 Texel(vec2 at) { return vec4(1.0); }
#elif defined(SPREAD)
vec4 Texel(vec2 at) {
    vec2 across = dFdx(at) * 0.25, down = dFdy(at) * 0.25, side = vec2(textureSize(picture, 0));
    vec4 distances = vec4(texture(picture, at + across + down).r, texture(picture, at + across - down).r,
                          texture(picture, at - across + down).r, texture(picture, at - across - down).r) - 0.5;
    float halfPixel = clamp((length(across * side) + length(down * side)) / (2.0 * SPREAD), 0.0001, 1.0);
    return vec4(dot(clamp(distances / halfPixel + 0.5, 0.0, 1.0), vec4(0.25)));
}
#else
vec4 Texel(vec2 at) { return texture(picture, at, -0.4); }
#endif
)";

// Multiplying the normal from the left applies the transpose of toLocal. If that is the inverse of
// toWorld, normals stay perpendicular under uneven scale, but not of length one, so Lit normalizes
// them. Turning y over also reverses the way round that triangles run on the target.
constexpr std::string_view MeshVertex = R"(
layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec3 inNormal;
layout(location = 2) in vec2 inUv;
uniform mat4 projection, toWorld, toLocal;
uniform vec4 eye, toLight;
out vec3 normal, halfway;
out vec2 uv;
void main() {
    vec4 world = toWorld * vec4(inPosition, 1.0);
    gl_Position = projection * world * vec4(1.0, -1.0, 1.0, 1.0);
    normal = inNormal * mat3(toLocal);
    halfway = normalize(toLight.xyz + normalize(eye.xyz - world.xyz));
    uv = vec2(inUv.x, 1.0 - inUv.y);
})";

// Texel takes the sampler, as a mesh reads two pictures. With PLAIN both count as white, which
// leaves the emission to _EmissionColor alone.
constexpr std::string_view MeshInputs = R"(
in vec3 normal, halfway;
in vec2 uv;
uniform sampler2D picture, emission;
uniform vec4 ambient, toLight, light;
#ifdef PLAIN
vec4 Texel(sampler2D source) { return vec4(1.0); }
#else
vec4 Texel(sampler2D source) { return texture(source, uv); }
#endif
)";

// Needs no vertex buffer: the vertices 0 to 3 give the corners (0, 0), (1, 0), (0, 1) and (1, 1),
// in the order of a triangle strip.
constexpr std::string_view PictureVertex = R"(
uniform vec2 flip;
out vec2 uv;
void main() {
    uv = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    gl_Position = vec4((uv * 2.0 - 1.0) * flip, 0.0, 1.0);
})";

// There is no Texel here, so these bodies sample `picture` themselves, and PLAIN and SPREAD do not
// change them.
constexpr std::string_view PictureInputs = R"(
in vec2 uv;
uniform sampler2D picture;
uniform vec2 stride;
)";

constexpr std::string_view Grey = R"(
    vec4 shown = Texel(uv);
    float grey = dot(shown.rgb, vec3(0.299, 0.587, 0.114));
    if (_Gamma.x != 1.0) grey = pow(grey / max(shown.a, 0.001), _Gamma.x) * shown.a;
    return vec4(vec3(grey * dot(color.rgb, vec3(0.299, 0.587, 0.114))), shown.a * color.a);)";

// vec4(shown.a) is white multiplied by alpha, so a full _FillAmount keeps the outline and loses
// the picture.
constexpr std::string_view Silhouette = R"(
    vec4 shown = Texel(uv) * color;
    return mix(shown, vec4(shown.a), _FillAmount.x);)";

// `along` runs from 0 at local (0, 1) to 1 at (1, 0). The initial position of -0.3 is further than
// the width of 0.2 from all of that, so nothing shows until it moves. The width must be above zero
// for smoothstep to be defined.
constexpr std::string_view Sweep = R"(
    float along = local.x * 0.7 + (1.0 - local.y) * 0.3;
    float band = 1.0 - smoothstep(0.0, _SweepWidth.x, abs(along - _SweepPos.x));
    return vec4(_SweepColor.rgb, 1.0) * (_SweepColor.a * band * Texel(uv).a * color.a);)";

// Each property holds two corners, left in xy and right in zw, and `local` blends the four. The
// clamp keeps the reading inside `region`. The last line turns y itself because `uv`, turned in
// the vertex shader, is not used.
constexpr std::string_view PictureWindow = R"(
    vec2 at = mix(mix(_BottomUV.xy, _BottomUV.zw, local.x), mix(_TopUV.xy, _TopUV.zw, local.x), local.y);
    at = region.xy + clamp(at, 0.0, 1.0) * region.zw;
    return Texel(vec2(at.x, 1.0 - at.y)) * color;)";

// `inside` is the distance to the outline, negative beyond it. For 100 by 40 with a radius of 10,
// the centre has the corner (-40, -10) and so 10 - 0 + 10 = 20; the middle of a side has 0.
// Dividing by `pixel` makes edges fade over about one pixel.
constexpr std::string_view RoundedCorners = R"(
    vec2 extent = _Width.x > 0.0 && _Height.x > 0.0 ? vec2(_Width.x, _Height.x) : size;
    vec2 point = (local - 0.5) * extent;
    vec2 radii = point.x < 0.0 ? _RoundedCorner.xw : _RoundedCorner.yz;
    float radius = min(point.y < 0.0 ? radii.x : radii.y, 0.5 * min(extent.x, extent.y));
    vec2 corner = abs(point) - 0.5 * extent + radius;
    float inside = radius - length(max(corner, 0.0)) - min(max(corner.x, corner.y), 0.0);
    float pixel = length(dFdx(point));
    float border = _BorderWidth.x > 0.0 ? clamp((_BorderWidth.x - inside) / pixel + 0.5, 0.0, 1.0) : 0.0;
    vec4 shown = mix(Texel(uv) * color, vec4(_BorderColor.rgb, 1.0) * color.a, border * _BorderColor.a);
    return shown * (clamp(inside / pixel + 0.5, 0.0, 1.0) * _Alpha.x);)";

// No blurring happens here: the backdrop is read at the pixel's own place in the target, and the
// picture gives only its alpha.
constexpr std::string_view Blur = R"(
    return texture(backdrop, gl_FragCoord.xy / targetSize) * color * Texel(uv).a;)";

// Three squarings and a fifth power raise the glint to the power of 40, so 0.98 still gives about
// 0.45 but 0.9 only 0.015. The sky goes from 0.7 for a surface facing down to 1 for one facing up.
constexpr std::string_view Lit = R"(
    vec4 base = Texel(picture) * vec4(_Color.rgb, 1.0);
    vec3 facing = normalize(normal);
    float lit = max(dot(facing, toLight.xyz), 0.0);
    float glint = max(dot(facing, halfway), 0.0);
    glint *= glint, glint *= glint, glint *= glint;
    glint = glint * glint * glint * glint * glint * _Gloss.x;
    vec3 sky = ambient.rgb * (0.85 + 0.15 * facing.y);
    vec3 shade = base.rgb * (sky + light.rgb * lit * 0.5) + light.rgb * glint;
    if (_EMISSION.x != 0.0) shade += _EmissionColor.rgb * Texel(emission).rgb;
    return vec4(min(shade, 1.0), base.a) * _Color.a;)";

constexpr std::string_view UnfilteredBody = R"(
    return texelFetch(picture, ivec2(uv * vec2(textureSize(picture, 0))), 0);)";

// Nine pixels, read in five pairs.
constexpr std::string_view GaussBody = R"(
    return texture(picture, uv) * 0.227027
        + (texture(picture, uv + stride * 1.384615) + texture(picture, uv - stride * 1.384615)) * 0.316216
        + (texture(picture, uv + stride * 3.230769) + texture(picture, uv - stride * 3.230769)) * 0.070270;)";

// Default must stay first, since Default() takes the front. The table is not deleted, so pointers
// from Find hold until the process ends. The order of a shader's properties is what IndexOf
// answers.
const std::vector<Shader>& MaterialShaders() {
    using enum Shader::Kind;
    constexpr Vec4 white{1, 1, 1, 1}, black{0, 0, 0, 1};
    static const auto& shaders = *new std::vector<Shader>{
        {Shaders::Default, Flat, {}, "return Texel(uv) * color;"},
        {Shaders::Additive, Flat, {}, "return vec4((Texel(uv) * color).rgb, 0.0);"},
        {Shaders::Grey, Flat, {{"_Gamma", {1}}}, Grey},
        {Shaders::Silhouette, Flat, {{"_FillAmount", {0}}}, Silhouette},
        {Shaders::Sweep, Flat, {{"_SweepPos", {-0.3}}, {"_SweepWidth", {0.2}}, {"_SweepColor", {1, 1, 1, 0.8}}}, Sweep},
        {Shaders::PictureWindow, Flat, {{"_BottomUV", {0, 0, 1, 0}}, {"_TopUV", {0, 1, 1, 1}}}, PictureWindow},
        {Shaders::RoundedCorners,
         Flat,
         {{"_RoundedCorner"}, {"_BorderWidth"}, {"_BorderColor", black}, {"_Alpha", {1}}, {"_Width"}, {"_Height"}},
         RoundedCorners},
        {Shaders::Blur, Flat, {{"_Radius", {16}}}, Blur},
        {Shaders::Lit,
         Mesh,
         {{"_Color", white}, {"_EmissionColor", black}, {"_EMISSION"}, {"_Gloss", {0.25}}, {"_TWO_SIDED"}},
         Lit},
    };
    return shaders;
}

} // namespace

const Shader* Shader::Find(std::string_view name) {
    for (auto& shader : MaterialShaders())
        if (shader.name == name) return &shader;
    return nullptr;
}

const Shader& Shader::Default() { return MaterialShaders().front(); }

const Shader& Shader::Copy() {
    static const Shader shader{"Copy", Kind::Picture, {}, "return texture(picture, uv);"};
    return shader;
}

const Shader& Shader::CopyUnfiltered() {
    static const Shader shader{"CopyUnfiltered", Kind::Picture, {}, UnfilteredBody};
    return shader;
}

// The weights add up to 1, which keeps the brightness. The offsets lie between two pixels, so the
// picture needs linear filtering for one reading to mix both. A blur in both directions takes two
// passes with different strides.
const Shader& Shader::Gauss() {
    static const Shader shader{"Gauss", Kind::Picture, {}, GaussBody};
    return shader;
}

std::optional<size_t> Shader::IndexOf(std::string_view property) const {
    for (size_t index = 0; index < properties.size(); index++)
        if (properties[index].name == property) return index;
    return std::nullopt;
}

// Must choose by the same kinds as FragmentInputs, because the outputs of the one are the inputs
// of the other.
std::string_view Shader::VertexSource() const {
    return kind == Kind::Flat ? FlatVertex : kind == Kind::Mesh ? MeshVertex : PictureVertex;
}

std::string_view Shader::FragmentInputs() const {
    return kind == Kind::Flat ? FlatInputs : kind == Kind::Mesh ? MeshInputs : PictureInputs;
}

} // namespace Engine
