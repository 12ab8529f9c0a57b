/*
 * Plays the scene after a finished chapter, in which the character changes from an initial look to
 * the final one. OnCreated() sets up the particles and dresses the character, who stays hidden.
 * The routine started in the first frame then shows them, turns them around, swaps the look during
 * the turn, has the portrait taken and leaves the scene. finishCharacter_ connects these steps and
 * may be empty; it is checked before use, so the scene still runs to its end without a character.
 * Both looks depend on the chapter's StageUnderTakeChapter.
 */
#include "game/dressup/finish/ChapterFinishSkinManager.h"

#include "engine/anim/Tween.h"
#include "engine/anim/particles/Particles.h"
#include "engine/ui/Group.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/data/rows/BoardRows.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/dressup/figure/PrefabPoolManager.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/dressup/pictures/HeroPictureManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/tasks/DressUpManager.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

// Particles that celebrate the new look, and their distance from the middle of the page.
struct Firework {
  const char* look;
  Vec2 at;
};
constexpr Firework kFireworks[] = {{"dress-done", {0, 20}}, {"confetti", {-110, 230}}, {"confetti", {110, 230}},
                                   {"stars", {-130, -60}},  {"stars", {130, -60}},     {"petals", {0, 420}}};

}  // namespace

void ChapterFinishSkinManager::OnCreated() {
  Glow->GetOrAdd<engine::Group>().SetAlpha(0);
  for (const Firework& firework : kFireworks) {
    engine::SceneObject& object = ParticleObj->AddChild(firework.look);
    object.Place().SetAnchored(firework.at);
    object.Add<engine::Particles>().SetLook(firework.look);
  }
  const DressUpLevelConfigModel* chapter = DressUpManager::Instance().CurrentConfigModel();
  if (!chapter) return;
  // A chapter can put someone else on the stage. With a StageCharacterId of 0, characterID is used
  // instead.
  const int id = chapter->StageCharacterId >= 1 ? chapter->StageCharacterId : chapter->characterID;
  PoolPrefabBase& spawned = PrefabPoolManager::Instance().SpawnCharacter(FindRow<DRCharacters>(id));
  // The cast gives null for a prefab of another kind, and the scene then plays without a
  // character.
  finishCharacter_ = dynamic_cast<MixAndMatchSkinBaseManager*>(&spawned);
  if (!finishCharacter_) return;
  ShowInitialLook();
  // Hidden until PlaceOnStage(), so that the character doesn't show during the opening wait.
  finishCharacter_->Object().SetActive(false);
}

void ChapterFinishSkinManager::OnFirstFrame() {
  Start(PlayChangeAnimation());
}

// The waits add up to 1.5 + 0.7 + 5.8 + 0.1 = 8.1 seconds. The turn and the particles run by
// themselves during the third one.
engine::Routine ChapterFinishSkinManager::PlayChangeAnimation() {
  constexpr float kBefore = 1.5f, kOldLook = 0.7f, kCelebration = 5.8f, kPortrait = 0.1f;
  co_await engine::Seconds(kBefore);
  PlaceOnStage();
  engine::Tween(Glow->GetOrAdd<engine::Group>()).Alpha(1, kOldLook);
  co_await engine::Seconds(kOldLook);
  JaneMoveAnimation();
  engine::Particles::PlayParticle(*ParticleObj);
  co_await engine::Seconds(kCelebration);
  // Take the portrait last: it takes longer than a frame, and by now only petals are moving.
  if (finishCharacter_) HeroPictureManager::CheckTakeHeroPicture(finishCharacter_->CharacterID());
  // The portrait is drawn only in the next frame, so the character must stay on the stage during
  // this wait. ChangeScene() gives them back to the pool.
  co_await engine::Seconds(kPortrait);
  ChangeScene();
}

// Characters and chapters may define a position and a scale of their own.
void ChapterFinishSkinManager::PlaceOnStage() {
  if (!finishCharacter_) return;
  finishCharacter_->Object().SetActive(true);
  // A zero vector counts as "not defined" and leaves what was set before.
  const auto place = [this](const Vec3& at, const Vec3& scale) {
    engine::Place& person = finishCharacter_->Object().Place();
    if (at != Vec3{}) person.SetWorld(World->ToWorld(at));
    if (scale != Vec3{}) person.SetScale({scale.x, scale.y});
  };
  if (const auto* row = FindRow<DRCharacters>(finishCharacter_->CharacterID())) {
    place(row->ChapterFinishPosition, row->ChapterFinishScale);
  }
  // The chapter's row is applied second, so its values win over those of the character.
  if (const auto* row = FindRow<DRInitPos>(User().Model().ChapterID)) place(row->CharactPos, row->CharactScale);
}

void ChapterFinishSkinManager::JaneMoveAnimation() {
  constexpr int kTurnSound = 2002;
  constexpr float kSeconds = 0.5f, kWhole = 360, kHalf = 180;
  if (!finishCharacter_) return;
  SoundExtension::PlaySound(kTurnSound);
  engine::SceneObject& stand = *finishCharacter_->Object().Parent();
  engine::Tween(stand)
      .TurnY(kWhole, kSeconds)
      .OnStep([this, &stand, changed = false]() mutable {
        // The look is swapped just once, in the first step past 180 degrees. Later steps of the
        // same turn find `changed` set and return.
        if (changed || stand.Place().TurnY() <= kHalf) return;
        changed = true;
        ShowFinalLook();
      })
      .OnDone([&stand] { stand.Place().SetTurnY(0); });
}

void ChapterFinishSkinManager::ShowInitialLook() {
  const DressUpLevelConfigModel& chapter = *DressUpManager::Instance().CurrentConfigModel();
  // This is the look saved in the chapter that the current one continues. With a number below 1 or
  // no saved look, the default skin is shown.
  const CharacterModel* earlierLook = User().GetCharacterModelInChapter(chapter.StageUnderTakeChapter);
  if (chapter.StageUnderTakeChapter < 1 || !earlierLook) return finishCharacter_->ShowDefaultSkin();
  finishCharacter_->RedrawWithCharacterModel(
      User().ClearSkinModelDataByType(*earlierLook, chapter.filterType, chapter.clearOrnaments));
}

void ChapterFinishSkinManager::ShowFinalLook() {
  if (!finishCharacter_) return;
  const DressUpLevelConfigModel& chapter = *DressUpManager::Instance().CurrentConfigModel();
  const int id = User().Model().ChapterID;
  const CharacterModel* finalLook = User().GetCharacterModelInChapter(id);
  if (chapter.StageUnderTakeChapter < 1 || !finalLook) return finishCharacter_->ResetLastSkins();

  // In one chapter, the character stands beside a dress that was made in an earlier chapter
  constexpr int kOfDress = 83, kWithDress = 85;
  const CharacterModel* dress = User().GetCharacterModelInChapter(kOfDress);
  if (id == kWithDress && dress)
    return finishCharacter_->RedrawWithCharacterModel(WholeLook::CombineHeraHangModel(*finalLook, *dress));
  // The last argument is false here, whatever the chapter's clearOrnaments says, whereas
  // ShowInitialLook() passes that setting on.
  finishCharacter_->RedrawWithCharacterModel(User().ClearSkinModelDataByType(*finalLook, chapter.filterType, false));
}

void ChapterFinishSkinManager::ChangeScene() {
  if (finishCharacter_) PrefabPoolManager::Instance().DespawnObj(*finishCharacter_);
  SceneTransition::Instance().PerformBlackTransition(SceneKey::DressUp, 0, [](const std::string& scene) {
    ProcedureBase::SwitchScene(scene, {.showsTaskGift = true});
  });
}

}  // namespace game
