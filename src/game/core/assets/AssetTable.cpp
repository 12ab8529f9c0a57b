#include "game/core/assets/AssetTable.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/core/assets/XMLParser.h"

namespace game {
namespace {

constexpr std::string_view kExtensions[] = {"meta", "prefab", "asset", "bytes",  "txt",   "xml", "anim", "controller",
                                            "mat",  "otf",    "ttf",   "shader", "fbx",   "png", "tga",  "jpg",
                                            "jpeg", "exr",    "ogg",   "mp3",    "scene", "wav"};

std::string ExtensionNamed(const std::string& text) {
  const std::string name = engine::Lower(text);
  return std::find(std::begin(kExtensions), std::end(kExtensions), name) == std::end(kExtensions) ? "" : name;
}

const XMLNodeList& ListOf(const XMLNode& parent, const std::string& name) {
  if (const XMLNodeList* list = parent.GetNodeList(name)) return *list;
  throw std::runtime_error(engine::Format("Can not find '{0}' node in AssetTable.", name));
}

AssetInfo InfoOf(const XMLNode& node, int assetId) {
  AssetInfo info{.assetId = assetId,
                 .nameWithoutExtension = node.GetStringAttribute("NWE"),
                 .guid = node.GetStringAttribute("GID"),
                 .bundleName = node.GetStringAttribute("BDN"),
                 .resourceDir = node.GetStringAttribute("RPA"),
                 .extension = ExtensionNamed(node.GetStringAttribute("EXT"))};
  std::erase(info.guid, '-');
  for (const char slash : {'/', '\\'}) std::replace(info.bundleName.begin(), info.bundleName.end(), slash, '_');
  return info;
}

}  // namespace

std::string AssetInfo::ResourcePath() const {
  constexpr std::string_view kResources = "/Resources/";
  const size_t at = resourceDir.rfind(kResources);
  return (at == resourceDir.npos ? resourceDir : resourceDir.substr(at + kResources.size())) + "/" +
         nameWithoutExtension;
}

void AssetTable::Init(const std::string& xml) {
  if (!infos_.empty()) return;
  const XMLNode root = ParseXML(xml);
  const XMLNodeList& nodes = ListOf(ListOf(root, "AssetTable").front(), "AssetInfo");
  // The parser accepts elements that are never closed.
  if (!engine::Trim(xml).ends_with("</AssetTable>")) throw std::runtime_error("The end of AssetTable is missing.");
  for (const XMLNode& node : nodes) {
    const std::string text = node.GetStringAttribute("AID");
    const auto id = engine::TryParse<int>(text);
    // Ignore ids that are written differently, such as "07".
    if (id && engine::ToText(*id) == text) infos_.try_emplace(*id, InfoOf(node, *id));
  }
}

const AssetInfo* AssetTable::AssetInfoByAssetID(int assetId) const {
  const auto found = infos_.find(assetId);
  return found == infos_.end() ? nullptr : &found->second;
}

}  // namespace game
