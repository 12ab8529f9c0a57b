/*
 * Lets the player lay a dinner table, one step per task. Prepare builds the table from the skins
 * saved so far and collects the rows on offer in rows_. Choose looks its index up in that same
 * list, then saves and shows the row at once, so a mere preview already changes the profile. Act
 * only adds the closing sparkles.
 */
#include "game/dressup/special/BookDinnerDialog.h"

#include <algorithm>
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

std::vector<std::string> SkinsOf(const DRDinnerSkin& row) {
  return engine::Split(row.SkinPath, ',');
}

void Save(const DRDinnerSkin& row) {
  if (row.DinnerProcessType == Dinner) User().SetRestaurantType(row.RestaurantType);
  const std::vector<std::string> skins = SkinsOf(row);
  // Steps 1 to 4 are cast straight to DinnerStep, so both numberings must agree. The combined step
  // has no part of its own: a SkinPath of "a,b" stores a as the candle and b as the rose.
  if (row.DinnerProcessType != RoseMixCandle) {
    return User().SetDinnerSkinPath(static_cast<Part>(row.DinnerProcessType), row.SkinPath);
  }
  User().SetDinnerSkinPath(Part::Candle, skins.front());
  if (skins.size() > 1) User().SetDinnerSkinPath(Part::Rose, skins[1]);
}

}  // namespace

std::vector<TaskChoice> BookDinnerDialog::Prepare() {
  const CharacterModel& look = User().Model().CurrentCharacter;
  Place().SetUp("table");
  for (const std::string& skin : look.DinnerSkins()) Place().Show(skin);
  // The first step chooses the restaurant, so it offers them all; later steps offer only what
  // belongs to the saved one.
  rows_ = All<DRDinnerSkin>([&](const DRDinnerSkin& row) {
    return row.DinnerProcessType == Row().Type && (Row().Type == Dinner || row.RestaurantType == look.RestaurantType);
  });
  std::vector<TaskChoice> choices;
  for (const DRDinnerSkin* row : rows_) choices.push_back({row->SpriteName, CellText(row->Title)});
  return choices;
}

void BookDinnerDialog::Choose(int choice, bool isTap) {
  const DRDinnerSkin& row = *rows_[choice];
  Save(row);
  for (const std::string& skin : SkinsOf(row)) Place().Show(skin);
  // The automatic first choice is saved and shown too, but without sparkles.
  if (!isTap || row.DinnerProcessType == Dinner) return;
  for (const Vec2 place : PlacesOf(row.DinnerProcessType)) Sparkle("merge", place);
}

engine::Routine BookDinnerDialog::Act() {
  constexpr float kViewingSeconds = 1.5f;
  constexpr const char* kFeasts[] = {"confetti", "petal-burst", "stars"};
  constexpr Vec2 kAbove{187, 200}, kTable{187, 400};
  // Types count from 1 and kFeasts from 0: type 3 gives "stars", and an unset 0 is raised to 1,
  // "confetti".
  const int place = std::clamp(User().Model().CurrentCharacter.RestaurantType, 1, 3);
  Sparkle("dress-done", kTable);
  if (Row().Type != Dinner) Sparkle(kFeasts[place - 1], kAbove);
  co_await engine::Seconds(kViewingSeconds);
}

}  // namespace game
