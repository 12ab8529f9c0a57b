#include <algorithm>

#include "bench/AtHome.h"
#include "bench/Bench.h"
#include "engine/app/Sight.h"
#include "engine/scene/World.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/data/FindRow.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

template <class F>
double Milliseconds(F&& run) {
  using Clock = std::chrono::steady_clock;
  const Clock::time_point start = Clock::now();
  run();
  return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

void FillWardrobes() {
  std::vector<int> all;
  for (const DRWardrobe* row : All<DRWardrobe>()) all.push_back(row->Id);
  WardrobeManager::UnlockPart(all, UnlockPartState::Own);
  for (const int person : WardrobeManager::CharmCharacterId) {
    if (person != 0) WardrobeManager::UnlockCharacters(person);
  }
}

/// Nothing in it was ever seen before: all pictures are still to be loaded.
const BenchGroup wardrobe("wardrobe", [] {
  AtHome game;
  FillWardrobes();
  game.hands.Wait(1);
  const double opening = Milliseconds([&] {
    constexpr int kMila = 23;
    UIExtension::OpenUIForm(UIFormType::WardrobeDialog, kMila, true);
    while (engine::LookFor("EnterClothes").empty()) game.app.Step();
    game.app.Picture();
  });
  Print({"the wardrobe with all pieces opens", opening, "ms", 300});

  game.hands.Tap("EnterClothes");
  double slowest = 0;
  for (int frame = 0; frame < 30; ++frame) {
    slowest = std::max(slowest, Milliseconds([&] {
                         game.app.Step();
                         game.app.Picture();
                       }));
  }
  Print({"its panel slides in: the slowest frame", slowest, "ms", 16.7});

  auto& list = *engine::World::Instance().FindByName("ItemList")->Get<engine::ScrollView>();
  slowest = 0;
  for (int frame = 0; frame < 30; ++frame) {
    slowest = std::max(slowest, Milliseconds([&] {
                         list.SetPosition(list.Position() + engine::Vec2{0, 8});
                         game.app.Step();
                         game.app.Picture();
                       }));
  }
  Print({"its list scrolls: the slowest frame", slowest, "ms", 16.7});
});

}  // namespace
}  // namespace game
