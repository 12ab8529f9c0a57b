/*
 * Measures how smoothly the wardrobe opens and runs for a player who owns every piece. The stages
 * share one running game, and each starts from the screen that the last one left, so their order
 * matters. Opening is reported as a sum of frames, the later stages by their slowest frame.
 */
#include <algorithm>

#include "bench/AtHome.h"
#include "bench/Bench.h"
#include "bench/Frame.h"
#include "engine/app/VisibleObject.h"
#include "engine/scene/World.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/data/FindRow.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

// Takes the maximum, because an average would hide a single hitch: 29 frames of 5 ms and one of 40
// give 40.
template <class F>
double SlowestFrame(engine::App& app, F&& before) {
  double slowest = 0;
  for (int frame = 0; frame < 30; ++frame) {
    before();
    slowest = std::max(slowest, Frame(app));
  }
  return slowest;
}

void FillWardrobes() {
  std::vector<int> all;
  for (const DRWardrobe* row : All<DRWardrobe>()) all.push_back(row->Id);
  WardrobeManager::UnlockPart(all, UnlockPartState::Own);
  for (const int person : WardrobeManager::CharmCharacterId) {
    // Entries of 0 stand for no character and are skipped.
    if (person != 0) WardrobeManager::UnlockCharacters(person);
  }
}

// The player has seen the home page but nothing of the wardrobe.
const BenchGroup wardrobe("wardrobe", [] {
  constexpr int kMila = 23;
  AtHome game;
  engine::App& app = game.app;
  FillWardrobes();
  game.hands.Wait(1);
  Frame(app);

  UIExtension::OpenUIForm(UIFormType::WardrobeDialog, kMila, true);
  double opening = 0;
  while (engine::FindVisible("EnterClothes").empty()) opening += Frame(app);
  // The button can be visible before the dialog has settled, so these frames still count as
  // opening.
  constexpr int kInTheDark = 4;
  for (int i = 0; i < kInTheDark; ++i) opening += Frame(app);
  Print({"the wardrobe with all pieces opens", opening, "ms", 300});

  game.hands.Tap("EnterClothes");
  Print({"its panel slides in: the slowest frame", SlowestFrame(app, [] {}), "ms", 16.7});

  auto& list = *engine::World::Instance().FindByName("ItemList")->Get<engine::ScrollView>();
  // Moves on by 8 before each frame, 240 over the whole measurement.
  const auto scroll = [&list] { list.SetPosition(list.Position() + engine::Vec2{0, 8}); };
  Print({"its list scrolls: the slowest frame", SlowestFrame(app, scroll), "ms", 16.7});

  game.hands.Tap("MakeUpBtn");
  Print({"another tab is opened: the slowest frame", SlowestFrame(app, [] {}), "ms", 16.7});
});

}  // namespace
}  // namespace game
