/*
 * Keeps one portrait for each character, in a file named after them, and draws it from the person
 * on the stage. In the wardrobe, the portrait is drawn at once and can be shown immediately. At
 * the end of a chapter, a routine draws it one frame later, and the next GetHeroPicture() makes it
 * available. Both ways and GetHeroPicture() share the same map of pictures, so a new portrait is
 * found without reading its file.
 */
#include "game/dressup/pictures/HeroPictureManager.h"

#include <map>

#include "engine/anim/person/Person.h"
#include "engine/app/App.h"
#include "engine/base/run/PerRun.h"
#include "engine/ui/Screen.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/FindRow.h"
#include "game/data/HeroUtil.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/dressup/DressUpStage.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/dressup/pictures/ImagePersist.h"
#include "game/dressup/wardrobe/WardrobeManager.h"

namespace game {
namespace {

constexpr int kLongerSide = 1024;

engine::PerRun<std::map<int, ImagePersist>> pictures;

// Creates the entry on first use; after that, try_emplace() leaves it alone and returns the same
// one. Adding other characters doesn't invalidate the reference, since a std::map never moves its
// elements.
ImagePersist& PictureOf(int heroId) {
  return pictures->try_emplace(heroId, "HeroPicture/" + HeroUtil::GetNameById(heroId) + ".png").first->second;
}

// Takes a picture of the character alone, as they look on the page now.
void Take(int heroId, bool apply) {
  const MixAndMatchSkinBaseManager* dressed = DressUpStage::Person();
  auto* person = dressed ? dressed->Object().Get<engine::Person>() : nullptr;
  // Without a dressed person nothing is saved, and an earlier portrait stays.
  if (!person) return;
  const engine::Vec2 size = GetRTSize(kLongerSide, engine::screen::kPixels);
  engine::Painter painter;
  painter.Begin(engine::screen::View(size), size);
  person->OpenEyes();
  person->Draw(painter, 1);
  PictureOf(heroId).Save(engine::App::Instance().Renderer().Draw(painter, size), apply);
}

engine::Routine TakeInNextFrame(int heroId) {
  co_await engine::NextFrame();
  Take(heroId, false);
}

}  // namespace

HeroPictureManager::Portrait HeroPictureManager::GetHeroPicture(int heroId) {
  ImagePersist& picture = PictureOf(heroId);
  if (picture.Read()) return {picture.Name()};
  const DRCharacters* person = FindRow<DRCharacters>(heroId);
  return {person ? person->OutlinePicture : "", true};
}

void HeroPictureManager::TakeHeroPictureInWardobe(int heroId) {
  Take(heroId, true);
}

void HeroPictureManager::CheckTakeHeroPicture(int storyHeroId) {
  if (!ABTestHelper::Instance().WardrobeEnable()) return;
  // Portraits are kept under the wardrobe's ID, so the story's ID has to be translated first.
  const int heroId = GetWardrobeHeroIdByStoryHeroId(storyHeroId);
  MixAndMatchSkinBaseManager* person = DressUpStage::Person();
  const bool isSeen = person && person->Object().ActiveInTree();  // the celebration may be over
  if (heroId != 0 && isSeen && !WardrobeManager::IsUnlockCharacters(heroId)) person->Start(TakeInNextFrame(heroId));
}

int HeroPictureManager::GetWardrobeHeroIdByStoryHeroId(int storyHeroId) {
  const auto* row = FindRow<DRWardrobe>([=](const DRWardrobe& one) { return one.StoryCharacterID == storyHeroId; });
  return row ? row->CharacterID : 0;
}

}  // namespace game
