/*
 * Finds the stored location of an asset by its id. AssetTableXMLProvider parses the shipped XML
 * into a map when it is constructed, and Init keeps that provider and registers it as read-only
 * with AssetTable. AssetTable holds plain pointers to its providers and owns none of them; a
 * lookup walks them in order and returns the first hit. The result points into the provider's own
 * data, so it must not be used after that provider is gone.
 */
#include "game/core/assets/AssetTable.h"

#include <algorithm>
#include <memory>
#include <stdexcept>

#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/base/text/TypeName.h"
#include "engine/base/values/Contains.h"
#include "framework/Error.h"
#include "game/core/assets/XMLParser.h"

namespace game {
namespace {

constexpr std::string_view kExtensions[] = {"meta", "prefab", "asset", "bytes",  "txt",   "xml", "anim", "controller",
                                            "mat",  "otf",    "ttf",   "shader", "fbx",   "png", "tga",  "jpg",
                                            "jpeg", "exr",    "ogg",   "mp3",    "scene", "wav"};

// Brings the attributes of one element into the form that AssetInfo promises. A bundle name
// "UI/Icons" becomes "UI_Icons", and an extension that AssetExtension doesn't know becomes "".
AssetInfo InfoOf(const XMLNode& node, int assetId) {
  AssetInfo info{.assetId = assetId,
                 .nameWithoutExtension = node.GetStringAttribute("NWE"),
                 .guid = node.GetStringAttribute("GID"),
                 .bundleName = node.GetStringAttribute("BDN"),
                 .resourceDir = node.GetStringAttribute("RPA"),
                 .extension = AssetExtension(node.GetStringAttribute("EXT"))};
  std::erase(info.guid, '-');
  for (const char slash : {'/', '\\'}) std::replace(info.bundleName.begin(), info.bundleName.end(), slash, '_');
  return info;
}

bool Holds(const std::vector<IAssetTableProvider*>& list, const IAssetTableProvider& provider) {
  return engine::Contains(list, &provider);
}

}  // namespace

std::string AssetExtension(const std::string& text) {
  const std::string name = engine::Lower(text);
  return engine::Contains(kExtensions, name) ? name : "";
}

std::string AssetInfo::ResourcePath() const {
  constexpr std::string_view kResources = "/Resources/";
  const size_t at = resourceDir.rfind(kResources);
  // "Assets/GameMain/Resources/Prefabs/UI" is cut to "Prefabs/UI" before the name is added. A
  // folder without "/Resources/" in it is kept whole.
  return (at == resourceDir.npos ? resourceDir : resourceDir.substr(at + kResources.size())) + "/" +
         nameWithoutExtension;
}

std::string AssetInfo::ToString() const {
  return engine::Format(
      "[AssetInfo:\n AssetID={0}, GUID={1},\n Name={2},\n NameWithoutExtension={3},\n Extension={4},\n "
      "BundleName={5},\n"
      " ProjectPath={6},\n ResourcePath={7}\n]",
      assetId, guid, Name(), nameWithoutExtension, extension, bundleName, ProjectPath(), ResourcePath());
}

// ---- the registry

void AssetTable::RegisterReadonlyProvider(IAssetTableProvider& provider) {
  if (Holds(readonly_, provider))
    throw framework::Error("重複註冊唯讀的 AssetTableProvider : " + engine::TypeName(provider));
  readonly_.push_back(&provider);
}

void AssetTable::RegisterProvider(IAssetTableProvider& provider) {
  if (Holds(writable_, provider)) throw framework::Error("重複註冊 AssetTableProvider : " + engine::TypeName(provider));
  writable_.push_back(&provider);
}

void AssetTable::UnregisterProvider(IAssetTableProvider& provider) {
  // The read-only list is searched only if the writable one had no match, so one call removes the
  // provider from one list.
  if (std::erase(writable_, &provider) > 0 || std::erase(readonly_, &provider) > 0) return;
  throw framework::Error("取消註冊 AssetTableProvider : " + engine::TypeName(provider) + " 但這個提供者尚未註冊");
}

bool AssetTable::IsRegisterProvider(const IAssetTableProvider& provider) const {
  return Holds(writable_, provider);
}

std::vector<IAssetTableProvider*> AssetTable::InOrder() const {
  // The reverse order lets a later provider override an id of an earlier one. With A read-only and
  // B, then C writable, the order is C, B, A. Callers loop over this copy, so the loop stays valid
  // if a provider changes the registry meanwhile.
  std::vector<IAssetTableProvider*> all(writable_.rbegin(), writable_.rend());
  all.insert(all.end(), readonly_.rbegin(), readonly_.rend());
  return all;
}

const AssetInfo* AssetTable::AssetInfoByAssetID(int assetId) const {
  for (const IAssetTableProvider* provider : InOrder()) {
    if (const AssetInfo* info = provider->AssetInfoByAssetID(assetId)) return info;
  }
  return nullptr;
}

void AssetTable::Reload() {
  for (IAssetTableProvider* provider : InOrder()) provider->Reload();
}

// ---- the shipped table

void AssetTableXMLProvider::Init(const std::string& xml) {
  static engine::PerRun<std::unique_ptr<AssetTableXMLProvider>> shipped;
  // A table that was read before wins, and the new text is ignored. If the constructor below
  // throws, nothing has been stored or registered, so Init can be called again.
  if (*shipped) return;
  *shipped = std::make_unique<AssetTableXMLProvider>(xml);
  AssetTable::Instance().RegisterReadonlyProvider(**shipped);
}

AssetTableXMLProvider::AssetTableXMLProvider(const std::string& xml) {
  const XMLNode root = ParseXML(xml);
  const XMLNode* table = root.SelectSingleNode("AssetTable");
  const XMLNodeList* nodes = table ? table->GetNodeList("AssetInfo") : nullptr;
  // Covers both missing levels, as nodes is null without a table too. The message names the outer
  // one first.
  if (!nodes) {
    throw std::runtime_error(
        engine::Format("Can not find '{0}' node in AssetTable.", table ? "AssetInfo" : "AssetTable"));
  }
  // The parser accepts elements that are never closed.
  if (!engine::Trim(xml).ends_with("</AssetTable>")) throw std::runtime_error("The end of AssetTable is missing.");
  for (const XMLNode& node : *nodes) {
    const std::string text = node.GetStringAttribute("AID");
    // Text that is not a number gives no value, and its element is skipped. If an id occurs twice,
    // try_emplace keeps the first entry.
    const auto id = engine::TryParse<int>(text);
    // Ignore ids that are written differently, such as "07".
    if (id && engine::ToText(*id) == text) infos_.try_emplace(*id, InfoOf(node, *id));
    // Counts the skipped and repeated elements too, so the count can exceed the size of the map:
    // the ids "7", "07" and "7" count as 3 but leave one entry.
    ++count_;
  }
}

const AssetInfo* AssetTableXMLProvider::AssetInfoByAssetID(int assetId) const {
  const auto found = infos_.find(assetId);
  return found == infos_.end() ? nullptr : &found->second;
}

}  // namespace game
