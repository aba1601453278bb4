/*
 * Turns the bytes of a glTF file, text or binary, into a template of scene objects with meshes,
 * materials, colliders and clips. ReadModel first checks the description for what the parser could
 * not stand, then a ModelReader parses it and reads the materials, which the meshes refer to.
 * BuildOn makes the nodes next and the clips last, because the animation takes over the finished
 * list of nodes. On the way z is mirrored, indices and ranges are checked, and allowances limit
 * the amount of data. Any failure ends the reading with one error that names the model.
 */
#include "engine/render/meshes/Model.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/media/Pictures.h"
#include "engine/render/meshes/MeshCollider.h"
#include "engine/render/meshes/MeshRenderer.h"
#include "engine/render/meshes/NodeAnimation.h"
#include <map>
#include <numeric>
#include <tiny_gltf.h>

namespace Engine {

namespace {

// Bounds the recursion of AddNode. The scene's own nodes have depth 0, so 101 levels pass.
constexpr int MaxDepth = 100;

// A small file can name the same data over and over, so what is made of it is counted.
struct Allowance {
    const char* what;
    size_t left;

    // Compares before it subtracts, as `left` is unsigned and would wrap. Spending exactly what is
    // left is allowed. A negative amount arrives as a huge one and is refused.
    void Spend(size_t amount) {
        if (amount > left) throw Error(Format("it has too many {}", std::string_view(what)));
        left -= amount;
    }
};

// The comparison is negated so that it also catches NaN, for which it is false. A double too large
// for a float, such as 1e300, is refused as well.
float Finite(double number) {
    if (!(std::abs(number) <= std::numeric_limits<float>::max())) throw Error("it has a number that is not finite");
    return float(number);
}

// The parser marks a missing reference with -1, so following one ends here too.
template <class T> const T& At(const std::vector<T>& list, int index) {
    if (index < 0 || size_t(index) >= list.size()) throw Error(Format("it has nothing at the index {}", index));
    return list[index];
}

// glTF's z points at the viewer, ours away.
Vec3 Mirrored(Vec4 v) { return {v.x, v.y, -v.z}; }
// Mirroring z reverses turns about x and y but not those about z. A quarter turn about y, (0,
// 0.707, 0, 0.707), becomes (0, -0.707, 0, 0.707).
Vec4 MirroredTurn(Vec4 q) { return {-q.x, -q.y, q.z, q.w}; }

// Fewer than three numbers count as none at all. Three take their w from `absent`, which gives an
// emission its alpha of 1.
Vec4 ToVector(const std::vector<double>& numbers, Vec4 absent) {
    if (numbers.size() < 3) return absent;
    return {Finite(numbers[0]), Finite(numbers[1]), Finite(numbers[2]),
            numbers.size() > 3 ? Finite(numbers[3]) : absent.w};
}

// glTF's factors are linear. A value of 0.5 becomes about 0.73, one above 1 is cut to 1, and alpha
// stays as it is.
Color FromLinear(Vec4 color) {
    auto encode = [](float value) { return std::pow(Clamp01(value), 1 / 2.2f); };
    return {encode(color.x), encode(color.y), encode(color.z), color.w};
}

// Copies the bytes because they need not be aligned for T. A normalized unsigned byte of 51 gives
// 51 / 255 = 0.2.
template <class T> double ReadNumber(const unsigned char* bytes, bool normalized) {
    T value;
    std::memcpy(&value, bytes, sizeof value);
    return normalized ? double(value) / std::numeric_limits<T>::max() : value;
}

double ReadComponent(const tinygltf::Accessor& accessor, const unsigned char* bytes) {
    switch (accessor.componentType) {
    case TINYGLTF_COMPONENT_TYPE_BYTE: return ReadNumber<int8_t>(bytes, accessor.normalized);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE: return ReadNumber<uint8_t>(bytes, accessor.normalized);
    case TINYGLTF_COMPONENT_TYPE_SHORT: return ReadNumber<int16_t>(bytes, accessor.normalized);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT: return ReadNumber<uint16_t>(bytes, accessor.normalized);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT: return ReadNumber<uint32_t>(bytes, false);
    case TINYGLTF_COMPONENT_TYPE_FLOAT: return ReadNumber<float>(bytes, false);
    default: throw Error("it has numbers of an unknown kind");
    }
}

// Our own decoders read the pictures later. Of one that lies in a buffer the library hands over a range unchecked.
bool KeepEncoded(tinygltf::Image* image, int, std::string*, std::string*, int, int, const unsigned char* bytes,
                 int size, void*) {
    // Only a picture outside the buffers is copied, still encoded. ReadPicture fetches the others
    // from their buffer once it has checked the range.
    if (image->bufferView < 0) image->image.assign(bytes, bytes + size);
    return true;
}

// A chunk of a binary file is its length, its kind and its content.
std::string_view ChunkAt(std::string_view binary, size_t offset) {
    // If not even the eight bytes of the header fit, the length stays 0 and the next check still
    // fails.
    uint32_t length = 0;
    if (offset + 8 <= binary.size()) std::memcpy(&length, &binary[offset], sizeof length);
    if (offset + 8 + length > binary.size()) throw Error("it is cut short");
    return binary.substr(offset + 8, length);
}

bool IsBinary(std::string_view bytes) { return bytes.starts_with("glTF"); }

// Looks for what the library would not survive: a nesting that overflows its stack, a last chunk that is a few bytes
// short, and many buffers that each get a copy of that chunk.
Json CheckedDescription(std::string_view bytes) {
    // A binary file starts with a header of 12 bytes, and its first chunk is the description.
    auto text = IsBinary(bytes) ? ChunkAt(bytes, 12) : bytes;
    // The second chunk follows 12 bytes of file header, 8 of chunk header and the text. ChunkAt is
    // called just for the error it raises. For a text file `next` lies beyond the end, so nothing
    // is looked up.
    if (size_t next = 20 + text.size(); next < bytes.size()) ChunkAt(bytes, next);
    auto description = Json::Parse(text);
    // All buffers together may claim no more bytes than the file has: two of 600 in a file of 1000
    // are refused. Data written as base64 pass, since they are longer in the text than decoded.
    Allowance held{"bytes in its buffers", bytes.size()};
    if (auto& buffers = description["buffers"]; buffers.IsArray())
        for (auto& buffer : buffers.Items()) held.Spend(buffer["byteLength"].As<int64_t>());
    return description;
}

tinygltf::Model Parse(std::string_view bytes) {
    tinygltf::TinyGLTF parser;
    parser.SetImageLoader(KeepEncoded, nullptr);
    // A model may have been downloaded: it must not make us read files.
    tinygltf::FsCallbacks noFiles{};
    parser.SetFsCallbacks(noFiles);

    tinygltf::Model model;
    std::string error, warning;
    auto* data = reinterpret_cast<const unsigned char*>(bytes.data());
    bool read = IsBinary(bytes) ? parser.LoadBinaryFromMemory(&model, &error, &warning, data, bytes.size())
                                : parser.LoadASCIIFromString(&model, &error, &warning, bytes.data(), bytes.size(), "");
    if (!read) throw Error(error);
    return model;
}

// Serves one file and one call of BuildOn; a second would find its nodes already made and raise an
// error. The allowances are members, so they count over all meshes, pictures and clips together.
class ModelReader {
public:
    explicit ModelReader(std::string_view bytes) : _file(Parse(bytes)), _nodes(_file.nodes.size()) {
        for (auto& material : _file.materials) _materials.push_back(ReadMaterial(material));
    }

    // The parser gives -1 for a file that names no default scene, and then the first one is taken.
    // A file without scenes raises an error.
    const tinygltf::Scene& Scene() const { return At(_file.scenes, std::max(_file.defaultScene, 0)); }

    // Warns at most once for each kind of omission, however many meshes have it. Meshes that no
    // node uses count too.
    void WarnOfOmissions(std::string_view name) const {
        auto warn = [&](std::string_view what) {
            EngineLog::Warning(Format("The model '{}' has {}, which are left out", name, what));
        };
        bool morphs = false, lines = false;
        for (auto& mesh : _file.meshes) {
            for (auto& primitive : mesh.primitives) {
                morphs |= !primitive.targets.empty();
                lines |= primitive.mode != TINYGLTF_MODE_TRIANGLES;
            }
        }
        if (!_file.skins.empty()) warn("skins");
        if (morphs) warn("morph targets");
        if (lines) warn("points, lines, strips or fans");
    }

    // Nodes outside the scene are not made and keep an empty entry in `_nodes`, so that a track's
    // node number still fits the list.
    void BuildOn(Ref<SceneObject> root) {
        for (int node : Scene().nodes) AddNode(node, root, 0);
        if (_file.animations.empty()) return;
        auto animation = root->Add<NodeAnimation>();
        animation->Nodes = _nodes;
        animation->Clips = std::make_shared<NodeClips>();
        for (auto& clip : _file.animations) animation->Clips->All.push_back(ReadClip(clip));
    }

private:
    // Gives one Vec4 for each element, with zeros for the parts that the data lack. A width above
    // 4, as larger matrices have, does not fit and is refused.
    std::vector<Vec4> ReadAccessor(int index) {
        auto& accessor = At(_file.accessors, index);
        auto& view = At(_file.bufferViews, accessor.bufferView);
        auto& data = At(_file.buffers, view.buffer).data;
        int size = tinygltf::GetComponentSizeInBytes(accessor.componentType);
        int width = tinygltf::GetNumComponentsInType(accessor.type), stride = accessor.ByteStride(view);
        if (size < 1 || width < 1 || width > 4 || stride < 1) throw Error("it has data of an unknown shape");
        if (accessor.count == 0) return {};
        size_t start = view.byteOffset + accessor.byteOffset;
        // Each number is compared by itself first, as a huge one could make the sum wrap around
        // and pass. The last element needs only its own bytes, not a full stride: three positions
        // of 12 bytes at a stride of 32 take 2 * 32 + 12 = 76.
        if (std::max({view.byteOffset, accessor.byteOffset, accessor.count}) > data.size() ||
            start + (accessor.count - 1) * stride + width * size > data.size())
            throw Error("its data reach beyond their buffer");

        // Spent before the list grows, and again each time the same accessor is read.
        _values.Spend(accessor.count);
        std::vector<Vec4> values;
        for (size_t element = 0; element < accessor.count; element++) {
            float parts[4] = {};
            for (int part = 0; part < width; part++)
                parts[part] = Finite(ReadComponent(accessor, &data[start + element * stride + part * size]));
            values.push_back({parts[0], parts[1], parts[2], parts[3]});
        }
        return values;
    }

    std::vector<Vec4> ReadAttribute(const tinygltf::Primitive& primitive, const std::string& name) {
        auto found = primitive.attributes.find(name);
        return found == primitive.attributes.end() ? std::vector<Vec4>() : ReadAccessor(found->second);
    }

    Held<Mesh> ReadMesh(const tinygltf::Primitive& primitive) {
        auto positions = ReadAttribute(primitive, "POSITION");
        auto normals = ReadAttribute(primitive, "NORMAL"), uvs = ReadAttribute(primitive, "TEXCOORD_0");
        // Makes both lists as long as the positions. The normals added here are zero, which Mesh
        // takes as missing and works out from the triangles.
        normals.resize(positions.size());
        uvs.resize(positions.size());
        std::vector<Mesh::Vertex> vertices;
        for (size_t at = 0; at < positions.size(); at++)
            vertices.push_back({Mirrored(positions[at]), Mirrored(normals[at]), {uvs[at].x, 1 - uvs[at].y}});

        std::vector<uint32_t> indices;
        // Without indices, each three vertices in a row form a triangle.
        if (primitive.indices < 0) {
            indices.resize(vertices.size());
            std::iota(indices.begin(), indices.end(), 0);
        } else {
            // Indices come as floats, which hold whole numbers exactly up to 16,777,216; the
            // allowance of 8,000,000 vertices stays below that. An index without a vertex becomes
            // one that Mesh's constructor refuses.
            for (Vec4 index : ReadAccessor(primitive.indices))
                indices.push_back(index.x >= 0 && index.x < vertices.size() ? uint32_t(index.x) : UINT32_MAX);
        }
        // glTF's corners run counterclockwise seen from outside, while Mesh wants them clockwise,
        // so 0, 1, 2 becomes 0, 2, 1. Without this, the normals that Mesh works out would point
        // inwards. An incomplete triangle at the end is left for Mesh to refuse.
        for (size_t first = 0; first + 2 < indices.size(); first += 3)
            std::swap(indices[first + 1], indices[first + 2]);
        return std::make_shared<Mesh>(std::move(vertices), std::move(indices));
    }

    Bitmap ReadPicture(const tinygltf::Image& image) const {
        std::span<const unsigned char> bytes = image.image;
        // The offset is checked before it is subtracted from the size, so the subtraction cannot
        // wrap, and no sum of offset and length is needed that could.
        if (image.bufferView >= 0) {
            auto& view = At(_file.bufferViews, image.bufferView);
            bytes = At(_file.buffers, view.buffer).data;
            if (view.byteOffset > bytes.size() || view.byteLength > bytes.size() - view.byteOffset)
                throw Error("a picture reaches beyond its buffer");
            bytes = bytes.subspan(view.byteOffset, view.byteLength);
        }
        return DecodePicture({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    }

    // Textures are kept by image, so two that share one are decoded and counted once. The file's
    // own sampler settings are not used: all of them repeat.
    Held<Texture> TextureAt(int index) {
        int image = At(_file.textures, index).source;
        auto& texture = _textures[image];
        if (texture) return texture;
        auto picture = ReadPicture(At(_file.images, image));
        _pixels.Spend(picture.Pixels().size());
        return texture = Texture::Create(std::move(picture), {.wrap = WrapMode::Repeat});
    }

    Held<Material> ReadMaterial(const tinygltf::Material& source) {
        auto& surface = source.pbrMetallicRoughness;
        Vec4 emission = ToVector(source.emissiveFactor, {0, 0, 0, 1});
        auto material = Material::Create(Shaders::Lit);
        material->SetName(source.name);
        material->SetColor("_Color", FromLinear(ToVector(surface.baseColorFactor, {1, 1, 1, 1})));
        material->SetColor("_EmissionColor", FromLinear(emission));
        // Without this keyword Lit skips the emission and its picture, so a black factor turns
        // both off.
        material->SetKeyword("_EMISSION", emission.x + emission.y + emission.z > 0);
        material->SetKeyword("_TWO_SIDED", source.doubleSided);
        // A roughness of 1 gives no gloss, 0.5 gives 0.3 and 0 gives 0.6.
        material->SetFloat("_Gloss", (1 - Clamp01(surface.roughnessFactor)) * 0.6f);
        if (int index = surface.baseColorTexture.index; index >= 0)
            material->SetTexture(Material::MainTexture, TextureAt(index));
        if (int index = source.emissiveTexture.index; index >= 0)
            material->SetTexture("_EmissionMap", TextureAt(index));
        return material;
    }

    static void Place(Transform& transform, const tinygltf::Node& node) {
        Vec4 position = ToVector(node.translation, {}), scale = ToVector(node.scale, {1, 1, 1});
        Vec4 turn = ToVector(node.rotation, {0, 0, 0, 1});
        // A matrix replaces the three separate values. It is taken apart before mirroring, so both
        // forms go through the same steps below. The scale needs no mirroring, as it has the same
        // effect in both directions of an axis.
        if (node.matrix.size() == 16) {
            Matrix matrix;
            std::ranges::transform(node.matrix, matrix.m, Finite);
            Vec3 at = matrix.Translation(), size = matrix.Scale();
            Quaternion rotation = matrix.Rotation();
            position = {at.x, at.y, at.z};
            scale = {size.x, size.y, size.z};
            turn = {rotation.x, rotation.y, rotation.z, rotation.w};
        }
        turn = MirroredTurn(turn);
        transform.SetLocalPosition(Mirrored(position));
        transform.SetLocalRotation({turn.x, turn.y, turn.z, turn.w});
        transform.SetLocalScale({scale.x, scale.y, scale.z});
    }

    // A mesh of several materials has its further parts on children of the same name.
    void AddMesh(const tinygltf::Mesh& mesh, Ref<SceneObject> object) {
        for (auto& primitive : mesh.primitives) {
            // Counted before the check of the mode, so parts that are left out use up the
            // allowance too.
            _parts.Spend(1);
            if (primitive.mode != TINYGLTF_MODE_TRIANGLES) continue;
            // The node's own object takes the first part that is shown. Once it has a renderer,
            // each further part gets a child, which has no transform of its own to set.
            auto holder = object->Get<MeshRenderer>() ? SceneObject::Create(object->Name(), object) : object;
            auto renderer = holder->Add<MeshRenderer>();
            renderer->SetMesh(ReadMesh(primitive));
            renderer->SetSharedMaterial(primitive.material < 0 ? Material::Create(Shaders::Lit)
                                                               : At(_materials, primitive.material));
            // The collider shares the renderer's mesh, so the triangles are in memory once.
            holder->Add<MeshCollider>()->Shape = renderer->GetMesh();
        }
    }

    void AddNode(int index, Ref<SceneObject> parent, int depth) {
        auto& node = At(_file.nodes, index);
        // A node that already has its transform was reached before, either through a second parent
        // or through a cycle.
        if (_nodes[index] || depth > MaxDepth) throw Error("its nodes do not form a tree");
        _parts.Spend(1);
        auto object = SceneObject::Create(node.name, parent);
        // Must be entered before the children are visited, or a cycle would be noticed only by its
        // depth.
        _nodes[index] = object->GetTransform();
        Place(*_nodes[index], node);
        if (node.mesh >= 0) AddMesh(At(_file.meshes, node.mesh), object);
        for (int child : node.children) AddNode(child, object, depth + 1);
    }

    NodeClips::Track ReadTrack(const tinygltf::AnimationChannel& source, const tinygltf::AnimationSampler& keys) {
        using enum NodeClips::Channel;
        auto channel = source.target_path == "rotation" ? Rotation : source.target_path == "scale" ? Scale : Position;
        // A missing node is -1, which turns into a huge number here and is refused as well.
        if (size_t(source.target_node) >= _nodes.size()) throw Error("a clip moves a node that is not there");
        NodeClips::Track track{size_t(source.target_node), channel, keys.interpolation == "STEP"};
        auto times = ReadAccessor(keys.input), values = ReadAccessor(keys.output);
        // A spline's value stands between its two tangents, which we do without.
        size_t perKey = keys.interpolation == "CUBICSPLINE" ? 3 : 1;
        // Refusing an empty list here is what lets ReadClip take the last time of the track.
        if (times.empty() || values.size() != times.size() * perKey)
            throw Error("a clip's keys do not match its times");
        for (size_t key = 0; key < times.size(); key++) {
            // perKey / 2 is 0 for plain keys and 1 for splines. Key 2 of a spline is thus read
            // from 2 * 3 + 1 = 7, between its tangents at 6 and 8.
            Vec4 value = values[key * perKey + perKey / 2];
            if (channel == Position) value.z = -value.z;
            track.times.push_back(times[key].x);
            track.values.push_back(channel == Rotation ? MirroredTurn(value) : value);
        }
        return track;
    }

    // A clip lasts as long as its longest track, going by the last time of each, so the times are
    // expected in rising order. Weights belong to morph targets, which are left out.
    NodeClips::Clip ReadClip(const tinygltf::Animation& source) {
        NodeClips::Clip clip{source.name};
        for (auto& channel : source.channels) {
            if (channel.target_path == "weights") continue;
            clip.tracks.push_back(ReadTrack(channel, At(source.samplers, channel.sampler)));
            clip.duration = std::max(clip.duration, clip.tracks.back().times.back());
        }
        return clip;
    }

    // Must stay before `_nodes`, whose size is taken from it during construction.
    tinygltf::Model _file;
    std::vector<Ref<Transform>> _nodes;
    std::vector<Held<Material>> _materials;
    std::map<int, Held<Texture>> _textures;
    Allowance _parts{"parts", 10'000}, _values{"vertices and keys", 8'000'000}, _pixels{"pixels", 64'000'000};
};

} // namespace

ModelFile ReadModel(std::string name, std::string_view bytes) {
    ModelFile model{std::make_shared<Template>(name)};
    try {
        // Has to come before the reader is made, because that hands the bytes to the parser.
        model.extras = CheckedDescription(bytes)["extras"];
        ModelReader reader(bytes);
        reader.BuildOn(model.scene->Root());
        // Comes after the building, so a model that cannot be read gives its error without these
        // warnings.
        reader.WarnOfOmissions(name);
        model.sceneName = reader.Scene().name;
    } catch (const std::exception& error) {
        // The messages raised above are worded to end this sentence, as in "cannot be read: it is
        // cut short".
        throw Error(Format("The model '{}' cannot be read: {}", name, std::string_view(error.what())));
    }
    return model;
}

} // namespace Engine
