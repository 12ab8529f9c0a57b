#include "game/dressup/special/BookDinnerDialog.h"

#include <algorithm>
#include <iterator>
#include <string>

#include "engine/base/text/Text.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

using engine::Vec2;
using Part = UserProxy::DinnerStep;

// The steps, as numbered by the Type of their tasks.
enum DinnerProcessType { Dinner = 1, Rose, Wine, Candle, RoseMixCandle };

// Returns where on the table the items of a step stand.
std::vector<Vec2> PlacesOf(int step) {
  switch (step) {
    case Wine:
      return {{48, 440}, {327, 440}};
    case Candle:
      return {{96, 385}, {279, 385}};
    default:
      return {{187, 410}};
  }
}

Part PartOf(const std::string& skin) {
  constexpr std::pair<const char*, Part> kParts[] = {
      {"rose/", Part::Rose}, {"drink/", Part::Wine}, {"candle/", Part::Candle}};
  const auto part =
      std::find_if(std::begin(kParts), std::end(kParts), [&](const auto& one) { return skin.starts_with(one.first); });
  return part == std::end(kParts) ? Part::Scene : part->second;
}

std::vector<std::string> SkinsOf(const DRDinnerSkin& row) {
  return engine::Split(row.SkinPath, ',');
}

void Save(const DRDinnerSkin& row) {
  if (row.DinnerProcessType == Dinner) User().SetRestaurantType(row.RestaurantType);
  for (const std::string& skin : SkinsOf(row)) User().SetDinnerSkinPath(PartOf(skin), skin);
}

}  // namespace

std::vector<TaskChoice> BookDinnerDialog::Prepare() {
  const CharacterModel& look = User().Model().CurrentCharacter;
  Place().SetUp("table");
  for (const std::string& skin : look.DinnerSkins()) Place().Show(skin);
  rows_ = All<DRDinnerSkin>([&](const DRDinnerSkin& row) {
    return row.DinnerProcessType == Row().Type && (Row().Type == Dinner || row.RestaurantType == look.RestaurantType);
  });
  std::vector<TaskChoice> choices;
  for (const DRDinnerSkin* row : rows_) choices.push_back({row->SpriteName, LocalText(row->Title)});
  return choices;
}

void BookDinnerDialog::Choose(int choice, bool isTap) {
  const DRDinnerSkin& row = *rows_[choice];
  Save(row);
  for (const std::string& skin : SkinsOf(row)) Place().Show(skin);
  if (!isTap || row.DinnerProcessType == Dinner) return;
  for (const Vec2 place : PlacesOf(row.DinnerProcessType)) Sparkle("merge", place);
}

engine::Routine BookDinnerDialog::Act() {
  constexpr float kViewingSeconds = 1.5f;
  constexpr const char* kFeasts[] = {"confetti", "petal-burst", "stars"};
  constexpr Vec2 kAbove{187, 200}, kTable{187, 400};
  const int place = std::clamp(User().Model().CurrentCharacter.RestaurantType, 1, 3);
  Sparkle("dress-done", kTable);
  if (Row().Type != Dinner) Sparkle(kFeasts[place - 1], kAbove);
  co_await engine::Seconds(kViewingSeconds);
}

}  // namespace game
