#include "game/launch/curtain/SceneTransition.h"

#include <utility>

#include "engine/anim/Tween.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/Block.h"
#include "framework/data/ConfigComponent.h"
#include "framework/resources/scenes/SceneComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/Moments.h"
#include "game/core/assets/AssetUtility.h"
#include "game/core/assets/PrefabPoolManager.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"
#include "game/launch/ProcedureBase.h"
#include "game/launch/curtain/Curtain.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

/// Above all forms.
constexpr int kDarkOrder = 100'000;
constexpr float kFade = 0.2f;

/// Whether the scene of that key is there; true for one that does not exist.
bool HasCome(const std::string& sceneKey) {
  const DRScene* scene = sceneKey.empty() ? nullptr : FindRow<DRScene>(GameEntry::Config().GetInt(sceneKey));
  return !scene || GameEntry::Scene().IsLoaded(AssetUtility::GetSceneAsset(scene->AssetName));
}

/// The first chapter after the main story has a curtain of its own, which tells of it.
bool BeginsNewStory(const std::string& sceneKey) {
  constexpr int kNewStory = 240001;
  const UserProxy* player = ProxyManager::Get<UserProxy>();
  return sceneKey == SceneKey::Story && player && player->Model().ChapterID == kNewStory;
}

engine::Block& MakeDark() {
  engine::World& world = engine::World::Instance();
  engine::SceneObject& object = world.Root().AddChild("BlackTransitionCanvas");
  world.Keep(object);
  object.Add<engine::Canvas>(kDarkOrder).FitScreen({375, 812});
  auto& dark = object.Add<engine::Block>();
  dark.SetColour({0, 0, 0, 0});
  return dark;
}

}  // namespace

void SceneTransition::PerformTransition(std::string sceneKey, float middleDelay, Change change, int storyChapter,
                                        std::function<void()> onComplete) {
  loading_ = Start(PerformTransitionEnumerator(std::move(sceneKey), middleDelay, std::move(change), storyChapter,
                                               std::move(onComplete)));
}

void SceneTransition::PerformBlackTransition(std::string sceneKey, float middleDelay, Change change) {
  loading_ = Start(RunBlackTransition(std::move(sceneKey), middleDelay, std::move(change)));
}

engine::Routine SceneTransition::PerformTransitionEnumerator(std::string sceneKey, float middleDelay, Change change,
                                                             int storyChapter, std::function<void()> onComplete) {
  const bool newStory = BeginsNewStory(sceneKey);
  const int curtain = newStory ? UIFormType::NewStoryTransitionUI : UIFormType::MergeTransitionUI;
  UIExtension::OpenUIForm(curtain, sceneKey, true);
  co_await engine::Seconds(newStory ? 6.5 : kFade);

  change(sceneKey);
  if (storyChapter != kNoStory) co_await AwaitStory(sceneKey, storyChapter);
  const auto come = [&sceneKey] { return HasCome(sceneKey); };
  co_await engine::Until(come);
  co_await engine::Seconds(middleDelay);

  if (auto* open = UIExtension::GetUIForm<Curtain>(curtain)) open->RaiseCurtain();
  co_await engine::Seconds(Curtain::kRiseSeconds);
  UIExtension::CloseUIForm(curtain);
  loading_ = nullptr;
  if (sceneKey == SceneKey::MergeGame) Moments::Instance().Run(Moment::CounterUncovered);
  if (onComplete) onComplete();
}

engine::Routine SceneTransition::AwaitStory(std::string sceneKey, int chapter) {
  const auto ready = std::make_shared<bool>(false);
  const auto done = [ready] { *ready = true; };
  if (sceneKey == SceneKey::Story) {
    PrefabPoolManager::Instance().PreloadStoryPartAsset(chapter, done);
  } else if (sceneKey == SceneKey::BranchStory) {
    PrefabPoolManager::Instance().PreloadBranchStoryPartAsset(chapter, done);
  } else {
    done();
  }
  const bool* now = ready.get();
  co_await engine::Until([now] { return *now; });
}

engine::Routine SceneTransition::RunBlackTransition(std::string sceneKey, float middleDelay, Change change) {
  engine::Block& dark = MakeDark();
  engine::Tween(dark).Alpha(1, kFade);
  co_await engine::Seconds(kFade);

  change(sceneKey);
  const auto come = [&sceneKey] { return HasCome(sceneKey); };
  co_await engine::Until(come);
  co_await engine::Seconds(middleDelay);

  engine::Tween(dark).Alpha(0, kFade);
  co_await engine::Seconds(kFade);
  dark.Object().Destroy();
  loading_ = nullptr;
}

}  // namespace game
