#include "game/player/profile/StatusProxy.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/base/text/Guid.h"
#include "game/player/profile/Sums.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

constexpr std::pair<SavedValues::Keys, const char*> kNames[] = {
    {SavedValues::Keys::RefreshP101, "RefreshP101"},
    {SavedValues::Keys::DailyOfferRefreshByHand, "DailyOfferRefreshByHand"},
    {SavedValues::Keys::FirstLuckyBubble, "FirstLuckyBubble"},
    {SavedValues::Keys::FirstSkyBubble, "FirstSkyBubble"},
    {SavedValues::Keys::SkyBubbleGuaranteeCount, "SkyBubbleGuaranteeCount"},
    {SavedValues::Keys::LuckyBubbleGuaranteeCount, "LuckyBubbleGuaranteeCount"},
    {SavedValues::Keys::CommonPackAutoShowThisLogin, "CommonPackAutoShowThisLogin"},
    {SavedValues::Keys::TLogFixedOrderCreate, "TLogFixedOrderCreate"},
};

const char* NameOf(SavedValues::Keys key) {
  return std::find_if(std::begin(kNames), std::end(kNames), [&](const auto& one) { return one.first == key; })->second;
}

struct Mark {
  std::string text = engine::NewGuid();
};
engine::PerRun<Mark> mark;

void Save() {
  ProxyManager::Get<StatusProxy>()->Save();
}

}  // namespace

void SavedCounts::Increase(const std::string& id, int count) {
  int& held = (*this)[id];
  held = Sum(held, count);
  Save();
}

void SavedCounts::Decrease(const std::string& id, int count) {
  if (Has(id)) Increase(id, -count);
}

std::optional<int> SavedValues::GetInt(Keys key) const {
  const engine::Json* value = Find(NameOf(key));
  return value && value->is_number() && !value->is_number_float() ? std::optional<int>(value->get<int>())
                                                                  : std::nullopt;
}

std::optional<std::string> SavedValues::GetText(Keys key) const {
  const engine::Json* value = Find(NameOf(key));
  return value && value->is_string() ? std::optional<std::string>(value->get<std::string>()) : std::nullopt;
}

void SavedValues::Store(Keys key, engine::Json value) {
  (*this)[NameOf(key)] = std::move(value);
  Save();
}

void SavedValues::SetSave(Keys key, int value) {
  Store(key, value);
}

void SavedValues::SetSave(Keys key, const std::string& value) {
  Store(key, value);
}

void SavedValues::IncreaseSave(Keys key, int count) {
  if (count >= 0) Store(key, Sum(GetInt(key).value_or(0), count));
}

void SavedValues::DecreaseSave(Keys key, int count) {
  Store(key, Sum(GetInt(key).value_or(0), -std::abs(count)));
}

const std::string& StatusProxy::RestartMark() {
  return mark->text;
}

}  // namespace game
