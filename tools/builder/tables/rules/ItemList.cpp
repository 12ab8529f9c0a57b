#include "builder/tables/rules/ItemList.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"

namespace builder {
namespace {

std::string ChainIn(const fs::path& file, const Item& item) try {
  return ItemId(item.ConfigId).chain;
} catch (const std::exception& error) {
  throw MistakeInRow(file, item.Id, "ConfigId", error.what());
}

}  // namespace

ItemId::ItemId(std::string_view configId) {
  const size_t end = configId.rfind('_');
  if (end == configId.npos)
    throw std::invalid_argument('"' + std::string(configId) + "\" is not an item id such as A2_07");
  chain = configId.substr(0, end);
  level = engine::Parse<int>(configId.substr(end + 1));
}

std::string ConfigId(std::string_view chain, int level) {
  return std::string(chain) + (level < 10 ? "_0" : "_") + std::to_string(level);
}

std::string Chain::Part(const std::string& list, int level) {
  const std::vector<std::string> parts = engine::Split(list, '|');
  return static_cast<size_t>(level) <= parts.size() ? parts[level - 1] : "";
}

ItemList::ItemList(const Sources& sources) : file_(sources.File("rules/chains.csv")) {
  for (Chain& chain : ReadRows<Chain>(file_)) chains_[chain.Name] = std::move(chain);
  const fs::path file = sources.File(kItemsFile);
  all_ = ReadRows<Item>(file);
  for (const Item& item : all_) members_[ChainIn(file, item)].push_back(item.ConfigId);
  for (auto& [chain, items] : members_) std::sort(items.begin(), items.end());
}

bool ItemList::Has(std::string_view configId) const {
  return std::any_of(all_.begin(), all_.end(), [&](const Item& item) { return item.ConfigId == configId; });
}

const Chain& ItemList::ChainOf(std::string_view configId) const {
  const std::string name = ItemId(configId).chain;
  const auto found = chains_.find(name);
  if (found == chains_.end()) throw ContentError(file_, 0, 0, "the chain \"" + name + "\" is missing");
  return found->second;
}

const std::vector<std::string>& ItemList::In(const std::string& chain) const {
  static const std::vector<std::string> none;
  const auto found = members_.find(chain);
  return found == members_.end() ? none : found->second;
}

std::vector<std::string> SplitList(std::string_view text) {
  return text.empty() ? std::vector<std::string>() : engine::Split(text, ',');
}

std::string JoinList(const std::vector<std::string>& parts, std::string_view separator) {
  std::string text;
  for (const std::string& part : parts) text.append(text.empty() ? "" : separator).append(part);
  return text;
}

}  // namespace builder
