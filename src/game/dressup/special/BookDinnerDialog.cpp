#include "game/dressup/special/BookDinnerDialog.h"

#include <algorithm>
#include <iterator>
#include <string>

#include "engine/anim/Tween.h"
#include "engine/base/text/Text.h"
#include "engine/ui/graphics/Image.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

using engine::Vec2;
using Part = UserProxy::DinnerStep;

// The steps, as numbered by the Type of their tasks.
enum DinnerProcessType { Dinner = 1, Rose, Wine, Candle, RoseMixCandle };

// Where an item lands on the table, and its scale there.
struct Landing {
  std::vector<Vec2> places;
  float size;
};
Landing LandingOf(int step) {
  switch (step) {
    case Wine:
      return {{{48, 440}, {327, 440}}, 0.85f};
    case Candle:
      return {{{96, 385}, {279, 385}}, 1.2f};
    default:
      return {{{187, 410}}, 1.8f};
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

// Saves a choice. Choosing a new place clears the table.
void Book(const DRDinnerSkin& row) {
  if (row.DinnerProcessType == Dinner) {
    User().SetRestaurantType(row.RestaurantType);
    for (const Part part : {Part::Rose, Part::Wine, Part::Candle}) User().SetDinnerSkinPath(part, "");
  }
  for (const std::string& skin : SkinsOf(row)) User().SetDinnerSkinPath(PartOf(skin), skin);
}

}  // namespace

std::vector<TaskChoice> BookDinnerDialog::Prepare() {
  const CharacterModel& look = User().Model().CurrentCharacter;
  // A player who paid for the next task before choosing a place gets the first one.
  if (look.RestaurantType == 0 && Row().Type != Dinner) {
    if (const auto* first = FindRow<DRDinnerSkin>([](const auto& row) { return row.DinnerProcessType == Dinner; })) {
      Book(*first);
    }
  }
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
  Book(*rows_[choice]);
  if (!isTap || Row().Type == Dinner) return Lay(choice);
  const Landing landing = LandingOf(Row().Type);
  for (const Vec2 place : landing.places) Fly(choice, ToWorld(place), landing.size);
}

void BookDinnerDialog::Lay(int choice) {
  for (const std::string& skin : SkinsOf(*rows_[choice])) Place().Show(skin);
}

// Lets an item fly from its card to the table. It is laid only if it is still the selected one.
void BookDinnerDialog::Fly(int choice, Vec2 to, float size) {
  constexpr float kSeconds = 0.35f, kHeight = 1.6f;
  constexpr int kLandSound = 2026;
  engine::SceneObject& item = AddPicture(rows_[choice]->SpriteName);
  item.Place().SetWorld(Bar().Cell(choice).Picture().World());
  engine::Tween(item).Scale(size, kSeconds);
  engine::Tween(item).Jump(to, kHeight, kSeconds).Ease(engine::Ease::InOutSine).OnDone([this, choice, to, &item] {
    engine::Tween(*item.Get<engine::Image>()).Alpha(0, kFadeSeconds).OnDone([&item] { item.Destroy(); });
    if (Bar().Selected() != choice) return;
    Lay(choice);
    ParticlesManager::Burst("merge", to);
    SoundExtension::PlaySound(kLandSound);
  });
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

void BookDinnerDialog::End() {
  for (const std::string& answer : Task().taskToast) UIManager::Toast(LocalText(answer));
  Leave();
}

}  // namespace game
