// Models made by artists. Each node becomes a joint, each material a colour word. Pictures, skins and animations are left out.
#include "engine/shapes/Model.hpp"
#include "engine/world/Space.hpp"
#include <cmath>
#include <cstring>
#include <glm/gtc/quaternion.hpp>
#include <stdexcept>
#include <tiny_gltf.h>

namespace shapes {

namespace {
class GlbReader {
public:
    explicit GlbReader(const tinygltf::Model& file) : m_file(file), m_isTaken(file.nodes.size()) {}
    Model read();

private:
    void                    node(int number, int parent);
    void                    part(const tinygltf::Primitive& triangles, int joint);
    std::vector<glm::dvec4> numbers(int accessor) const;
    std::vector<glm::dvec4> attribute(const tinygltf::Primitive& triangles, const char* name) const;

    const tinygltf::Model& m_file;
    std::vector<bool>      m_isTaken;
    Model                  m_model;
};

template <class T> double numberAt(const unsigned char* bytes, bool isShare)
{
    T value;
    std::memcpy(&value, bytes, sizeof value);
    return isShare ? double(value) / std::numeric_limits<T>::max() : double(value);
}

vec3 threeOf(const std::vector<double>& numbers, vec3 otherwise)
{
    return numbers.size() < 3 ? otherwise : vec3(numbers[0], numbers[1], numbers[2]);
}

Place placeOf(const tinygltf::Node& node)
{
    if (const auto& all = node.matrix; all.size() == 16) {
        const vec3 x(all[0], all[1], all[2]), y(all[4], all[5], all[6]), z(all[8], all[9], all[10]);
        vec3       size(glm::length(x), glm::length(y), glm::length(z));
        if (glm::dot(x, glm::cross(y, z)) < 0) size.x = -size.x;
        const bool isFlat = size.x * size.y * size.z == 0;
        return {{all[12], all[13], all[14]}, isFlat ? Angles() : anglesOf(Axes{x / size.x, y / size.y, z / size.z}), size};
    }
    const quat turn = node.rotation.size() == 4 ? quat(float(node.rotation[3]), threeOf(node.rotation, {})) : quat(1, 0, 0, 0);
    return {threeOf(node.translation, vec3(0)), anglesOf(turn), threeOf(node.scale, vec3(1))};
}

Model GlbReader::read()
{
    m_model.joints.emplace_back();
    for (const tinygltf::Material& material : m_file.materials) m_model.words.push_back({material.name});
    for (const int root : m_file.scenes.at(std::max(m_file.defaultScene, 0)).nodes) node(root, 0);
    return std::move(m_model);
}

void GlbReader::node(int number, int parent)
{
    const tinygltf::Node& node = m_file.nodes.at(number);
    if (m_isTaken[number]) throw std::runtime_error("the node \"" + node.name + "\" stands in two places");
    m_isTaken[number] = true;

    const Place place = placeOf(node);
    const int   joint = int(m_model.joints.size());
    m_model.joints.push_back({node.name, parent, place, true, m_model.joints[parent].rest * place.matrix()});
    if (node.mesh >= 0)
        for (const tinygltf::Primitive& triangles : m_file.meshes.at(node.mesh).primitives) part(triangles, joint);
    for (const int child : node.children) GlbReader::node(child, joint);
}

void GlbReader::part(const tinygltf::Primitive& triangles, int joint)
{
    const auto places = attribute(triangles, "POSITION"), normals = attribute(triangles, "NORMAL"), tints = attribute(triangles, "COLOR_0");
    if (triangles.mode != TINYGLTF_MODE_TRIANGLES || normals.size() != places.size())
        throw std::runtime_error("it wants triangles with normals");

    Part& part = m_model.parts.emplace_back();
    part.joint = joint;
    vec3 paint(1);
    if (triangles.material >= 0) {
        const auto& material = m_file.materials.at(triangles.material).pbrMetallicRoughness;
        paint                = glm::clamp(threeOf(material.baseColorFactor, paint), 0.f, 1.f);
        part.glossy          = material.roughnessFactor < 0.4;
    }
    for (size_t i = 0; i < places.size(); ++i) {
        const vec3 light  = tints.empty() ? paint : glm::clamp(paint * vec3(tints.at(i)), 0.f, 1.f);
        const vec3 colour = glm::pow(light, vec3(1 / 2.2f));    // the file counts light
        part.vertices.push_back(
            {places[i], normals[i], inBytes(colour, part.glossy), inBytes(shaded(colour, "")), std::uint16_t(triangles.material + 1)});
    }

    if (triangles.indices < 0)
        for (size_t i = 0; i < places.size(); ++i) part.indices.push_back(std::uint32_t(i));
    else
        for (const glm::dvec4& index : numbers(triangles.indices)) {
            if (!(index.x >= 0 && index.x < double(places.size()))) throw std::runtime_error("a triangle has a corner that is not there");
            part.indices.push_back(std::uint32_t(index.x));
        }
    part.indices.resize(part.indices.size() / 3 * 3);
}

std::vector<glm::dvec4> GlbReader::attribute(const tinygltf::Primitive& triangles, const char* name) const
{
    const auto found = triangles.attributes.find(name);
    return found == triangles.attributes.end() ? std::vector<glm::dvec4>() : numbers(found->second);
}

std::vector<glm::dvec4> GlbReader::numbers(int number) const
{
    const tinygltf::Accessor&   accessor = m_file.accessors.at(number);
    const tinygltf::BufferView& view     = m_file.bufferViews.at(accessor.bufferView);
    const auto&                 bytes    = m_file.buffers.at(view.buffer).data;

    const int    width = tinygltf::GetComponentSizeInBytes(accessor.componentType), count = tinygltf::GetNumComponentsInType(accessor.type);
    const int    stride = accessor.ByteStride(view);
    const double end    = double(view.byteOffset) + double(accessor.byteOffset) + (double(accessor.count) - 1) * stride + width * count;
    if (stride <= 0 || count > 4 || end > double(bytes.size())) throw std::runtime_error("its numbers reach beyond the file");

    std::vector<glm::dvec4> all(accessor.count, glm::dvec4(0));
    for (size_t row = 0; row < all.size(); ++row)
        for (int i = 0; i < count; ++i) {
            const unsigned char* const at = &bytes[view.byteOffset + accessor.byteOffset + row * stride + i * width];
            switch (accessor.componentType) {
            case TINYGLTF_COMPONENT_TYPE_FLOAT: all[row][i] = numberAt<float>(at, false); break;
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE: all[row][i] = numberAt<std::uint8_t>(at, accessor.normalized); break;
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT: all[row][i] = numberAt<std::uint16_t>(at, accessor.normalized); break;
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT: all[row][i] = numberAt<std::uint32_t>(at, false); break;
            default: throw std::runtime_error("it holds numbers of an unknown kind");
            }
            if (!std::isfinite(all[row][i])) throw std::runtime_error("it holds a number that is none");
        }
    return all;
}
}

Model readGlb(const std::string& bytes, std::string& mistake)
{
    tinygltf::TinyGLTF loader;
    tinygltf::Model    file;
    std::string        warning;
    loader.SetImageLoader(
        [](tinygltf::Image*, int, std::string*, std::string*, int, int, const unsigned char*, int, void*) { return true; }, nullptr);
    loader.SetFsCallbacks({});    // all that it needs lies in the one file
    try {
        if (!loader.LoadBinaryFromMemory(&file, &mistake, &warning, reinterpret_cast<const unsigned char*>(bytes.data()),
                                         unsigned(bytes.size())))
            throw std::runtime_error(mistake.empty() ? "it is no .glb file" : mistake);
        mistake.clear();
        return GlbReader(file).read();
    } catch (const std::exception& fault) {
        mistake = fault.what();
        return {};
    }
}

}
