/*
 * Turns the engine's shaders into OpenGL programs and fills in their inputs. Use builds one
 * variant for each combination of shader, mask and kind of reading, keeps it for good and makes it
 * current. Set and Apply write to the current program, so Use has to come before them. The
 * samplers are tied to fixed units once after linking; from then on a draw only binds textures to
 * those units.
 */
#include "engine/render/gpu/Program.h"
#include "engine/core/Format.h"
#include <GLES3/gl3.h>
#include <map>

namespace Engine {

namespace {

std::string FragmentSource(const Shader& shader, bool masked, Program::Reading reading) {
    std::string source;
    // The defines stand before the shader's own text, so that its conditions can see them.
    if (reading == Program::Reading::Distances) source = Format("#define SPREAD {}.0\n", Texture::DistanceSpread);
    if (reading == Program::Reading::Nothing) source = "#define PLAIN\n";
    source += shader.FragmentInputs();
    for (auto& property : shader.properties) source += Format("uniform vec4 {};\n", property.name);
    // The doubled braces come out as single ones around the body, which has to return a vec4
    // itself.
    source += Format("uniform sampler2D mask;\nout vec4 result;\nvec4 Shade() {{ {} }}\n", shader.body);
    // Reads the mask at the same pixel, without filtering, and scales colour and alpha alike, as
    // multiplied colours need.
    source += masked ? "void main() { result = Shade() * texelFetch(mask, ivec2(gl_FragCoord.xy), 0).a; }"
                     : "void main() { result = Shade(); }";
    return source;
}

void Attach(GLuint program, GLenum stage, std::string_view body, std::string_view name) {
    // The version has to be the very first line, so it is added here, ahead of any define.
    std::string source = Format("#version 300 es\nprecision highp float;\n{}", body);
    const char* text = source.c_str();
    GLuint shader = glCreateShader(stage);
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
    // It lasts for as long as it is attached.
    glDeleteShader(shader);

    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (compiled) return;
    char report[1024] = "";
    glGetShaderInfoLog(shader, sizeof report, nullptr, report);
    throw Error(Format("The shader '{}' does not compile: {}", name, std::string_view(report)));
}

Texture& PlainWhite() {
    // Bound where no texture is given, or the shader would sample whatever an earlier draw left on
    // the unit.
    static auto& white = *new Held<Texture>(Texture::Create(Bitmap(1, 1, {255, 255, 255, 255}), {.mipmaps = false}));
    return *white;
}

} // namespace

Program::Program(const Shader& shader, bool masked, Reading reading) : _handle(glCreateProgram()) {
    Attach(_handle, GL_VERTEX_SHADER, shader.VertexSource(), shader.name);
    Attach(_handle, GL_FRAGMENT_SHADER, FragmentSource(shader, masked, reading), shader.name);
    glLinkProgram(_handle);
    GLint linked = 0;
    glGetProgramiv(_handle, GL_LINK_STATUS, &linked);
    if (!linked) throw Error(Format("The shader '{}' does not link", shader.name));

    // Uniforms go to the current program, so this comes before the units are set.
    glUseProgram(_handle);
    // A shader may lack some of these names: their location is then -1, which OpenGL ignores.
    glUniform1i(Location("picture"), PictureUnit);
    glUniform1i(Location("mask"), MaskUnit);
    glUniform1i(Location("backdrop"), BackdropUnit);
    glUniform1i(Location("emission"), EmissionUnit);
}

Program& Program::Use(const Shader& shader, bool masked, Reading reading) {
    static auto& programs = *new std::map<std::tuple<const Shader*, bool, Reading>, Program>;
    // The key is the shader's address, so a shader has to stay in place for as long as it is drawn
    // with.
    std::tuple key(&shader, masked, reading);
    auto found = programs.find(key);
    // A program that fails to build raises its Error before anything is stored, so the next call
    // tries again.
    if (found == programs.end()) found = programs.emplace(key, Program(shader, masked, reading)).first;
    glUseProgram(found->second._handle);
    return found->second;
}

int Program::Location(const char* uniform) {
    std::string_view name = uniform;
    if (auto* known = _locations.Find(name)) return *known;
    // The -1 of a missing name is kept as well, so each name is looked up only once.
    return _locations[name] = glGetUniformLocation(_handle, uniform);
}

void Program::Set(const char* uniform, Vec2 value) { glUniform2f(Location(uniform), value.x, value.y); }

void Program::Set(const char* uniform, Vec4 value) {
    glUniform4f(Location(uniform), value.x, value.y, value.z, value.w);
}

void Program::Set(const char* uniform, const Matrix& value) {
    // Not transposed, so m has to hold the matrix column by column.
    glUniformMatrix4fv(Location(uniform), 1, GL_FALSE, value.m);
}

void Program::Apply(const Material* material, Texture* picture) {
    if (material) {
        auto& properties = material->GetShader().properties;
        // Values and properties go by the same index, so their order must match.
        for (size_t index = 0; index < properties.size(); index++)
            Set(properties[index].name, material->_values[index]);
        // The material's own main texture goes before the picture passed in.
        if (auto own = material->GetTexture(Material::MainTexture)) picture = own.get();
        if (material->GetShader().kind == Shader::Kind::Mesh) {
            auto emission = material->GetTexture("_EmissionMap");
            (emission ? *emission : PlainWhite()).Bind(EmissionUnit);
        }
    }
    (picture ? *picture : PlainWhite()).Bind(PictureUnit);
}

} // namespace Engine
