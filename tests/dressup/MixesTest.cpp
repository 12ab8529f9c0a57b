#include <filesystem>
#include <random>

#include "dressup/DressTest.h"
#include "engine/app/App.h"
#include "engine/draw/Painter.h"
#include "engine/draw/pixels/Bitmap.h"
#include "game/data/FindRow.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/dressup/wardrobe/WardrobeLook.h"
#include "game/dressup/wardrobe/WardrobeManager.h"

namespace game {
namespace {

constexpr engine::Vec2 kCell{210, 372};
constexpr int kColumns = 6, kLooks = 2 * kColumns;

// A character of whom only the clothes are visible.
class ClothesAlone : public engine::Person {
 protected:
  engine::Outfit Outfit(const engine::SkinList& moving) const override {
    engine::Outfit outfit = Person::Outfit(moving);
    for (const char* slot : {"body", "underwear"}) outfit.skin.Hide(Rig()->FindSlot(slot));
    return outfit;
  }
};

// Random outfits for everybody in the wardrobe, as a player could put them together. The pictures are saved beside the
// test program, in "looks". `--gtest_shuffle` draws different ones.
class MixesTest : public DressTest {
 protected:
  MixesTest() : random_(static_cast<unsigned>(testing::UnitTest::GetInstance()->random_seed())) {
    Begin();
    GoHome();
    std::filesystem::create_directories(Folder());
  }
  static std::filesystem::path Folder() { return BuildFolder() / "looks"; }

  CharacterModel AnyLook(int character) {
    std::vector<const DRWardrobe*> items =
        All<DRWardrobe>([=](const DRWardrobe& row) { return row.CharacterID == character && row.Show == 1; });
    std::shuffle(items.begin(), items.end(), random_);
    WardrobeLook look = WardrobeLook::Of(character);
    for (const DRWardrobe* item : items) look = look.With(*item);
    return look.Model();
  }

  template <class Figure>
  engine::Bitmap Draw(const std::string& who, const std::vector<CharacterModel>& looks) {
    const engine::Vec2 sheet{kCell.x * kColumns, kCell.y * std::ceil(static_cast<float>(looks.size()) / kColumns)};
    engine::SceneObject& room = engine::World::Instance().AddScene("Looks");
    engine::Painter painter;
    painter.Begin({1, 0, 0, -1, 0, sheet.y}, sheet);
    for (size_t i = 0; i < looks.size(); ++i) {
      engine::SceneObject& cell = room.AddChild("Look");
      cell.Place().SetSizeDelta(kCell);
      const engine::Vec2 place{static_cast<float>(i % kColumns), static_cast<float>(i / kColumns)};
      cell.Place().SetWorld({(place.x + 0.5f) * kCell.x, sheet.y - (place.y + 0.5f) * kCell.y});
      auto& figure = cell.Add<Figure>();
      figure.SetWho(who);
      figure.SetClothes(WholeLook::SkinsOf(looks[i]));
      figure.OnLateFrame();
      figure.Draw(painter, 1);
    }
    engine::Bitmap picture = app_->Renderer().Draw(painter, sheet);
    room.Destroy();
    return picture;
  }

  std::mt19937 random_;
};

// Checks the smallest character from the waist to the hips, in the units of the rig.
bool IsCovered(const engine::Bitmap& picture, int look) {
  constexpr float kUnit = 372.0f / 1240;
  for (float y = 610; y <= 720; y += 5) {
    for (float x = 325; x <= 375; x += 10) {
      const int column = look % kColumns, row = look / kColumns;
      const engine::Vec2 at = engine::Vec2{x, y} * kUnit + kCell * engine::Vec2{float(column), float(row)};
      if (picture.At(static_cast<int>(at.x), static_cast<int>(at.y)).a < 250) return false;
    }
  }
  return true;
}

TEST_F(MixesTest, RandomOutfitsLeaveNoGapAtTheWaist) {
  for (const int character : WardrobeManager::CharmCharacterId) {
    if (character == 0) continue;
    const std::string path = RequireRow<DRCharacters>(character).PrefabPath, who = path.substr(path.find('/') + 1);
    std::vector<CharacterModel> looks;
    for (int i = 0; i < kLooks; ++i) looks.push_back(AnyLook(character));
    engine::SavePicture(Draw<engine::Person>(who, looks), Folder() / (who + ".png"));
    const engine::Bitmap clothes = Draw<ClothesAlone>(who, looks);
    for (int i = 0; i < kLooks; ++i) {
      EXPECT_TRUE(IsCovered(clothes, i)) << who << " shows skin between "
                                         << testing::PrintToString(WholeLook::SkinsOf(looks[i]));
    }
  }
}

}  // namespace
}  // namespace game
