#include "builder/tables/rules/Things.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"

namespace builder {
namespace {

std::string ChainIn(const fs::path& file, const Thing& thing) try {
  return ThingId(thing.ConfigId).chain;
} catch (const std::exception& error) {
  throw MistakeInRow(file, thing.Id, "ConfigId", error.what());
}

}  // namespace

ThingId::ThingId(std::string_view configId) {
  const size_t end = configId.rfind('_');
  if (end == configId.npos) throw std::invalid_argument('"' + std::string(configId) + "\" is no thing such as A2_07");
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

Things::Things(const Sources& sources) : file_(sources.File("rules/chains.csv")) {
  for (Chain& chain : ReadRows<Chain>(file_)) chains_[chain.Name] = std::move(chain);
  const fs::path file = sources.File(kThingsFile);
  all_ = ReadRows<Thing>(file);
  for (const Thing& thing : all_) members_[ChainIn(file, thing)].push_back(thing.ConfigId);
  for (auto& [chain, things] : members_) std::sort(things.begin(), things.end());
}

bool Things::Has(std::string_view configId) const {
  return std::any_of(all_.begin(), all_.end(), [&](const Thing& thing) { return thing.ConfigId == configId; });
}

const Chain& Things::ChainOf(std::string_view configId) const {
  const std::string name = ThingId(configId).chain;
  const auto found = chains_.find(name);
  if (found == chains_.end()) throw ContentError(file_, 0, 0, "the chain \"" + name + "\" is missing");
  return found->second;
}

const std::vector<std::string>& Things::In(const std::string& chain) const {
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
