/*
 * Runs a change of scene as one routine: cover the screen, change, wait until the scene and its
 * story are there, uncover, report. Two objects in Run() hold the state: Cover uncovers the screen
 * when its block ends, and Loading clears `loading_` when the routine ends, so both also happen if
 * the routine is destroyed early. The methods that perform a transition fill a Request and start
 * Run().
 */
#include "game/scenes/curtain/SceneTransition.h"

#include <memory>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/base/run/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/Block.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/dressup/figure/PrefabPoolManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/scenes/ProcedureChangeScene.h"
#include "game/scenes/SceneProcedures.h"
#include "game/scenes/curtain/Curtain.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

// Draws the black screen above all forms.
constexpr int kDarkOrder = 100'000;
// Must not be longer than Curtain::kFadeSeconds, because a black Cover waits that long before the
// scene changes.
constexpr float kFade = 0.2f;

// Returns whether the first chapter after the main story begins, which has a curtain of its own.
bool BeginsNewStory(const std::string& sceneKey) {
  constexpr int kNewStory = 240001;
  const UserProxy* player = ProxyManager::Get<UserProxy>();
  return sceneKey == SceneKey::Story && player && player->Model().ChapterID == kNewStory;
}

// ProcedureChangeScene is current while one scene gives way to another.
bool IsSceneReady() {
  return !GameEntry::Procedure().Current<ProcedureChangeScene>();
}

engine::Block& CreateBlackScreen() {
  engine::World& world = engine::World::Instance();
  engine::SceneObject& object = world.Root().AddChild("BlackTransitionCanvas");
  // The black screen must outlive the change of scene that it hides.
  world.Keep(object);
  object.Add<engine::Canvas>(kDarkOrder).FitScreen({375, 812});
  auto& dark = object.Add<engine::Block>();
  dark.SetColour({0, 0, 0, 0});
  return dark;
}

}  // namespace

// A transition is going on as long as this object lives.
class SceneTransition::Loading {
 public:
  explicit Loading(SceneTransition& transition) : transition_(transition) { transition.loading_ = true; }
  ~Loading() {
    // The reference is checked because the transition object may be gone before its routine's
    // objects are.
    if (transition_) transition_->loading_ = false;
  }
  Loading(const Loading&) = delete;
  Loading& operator=(const Loading&) = delete;

 private:
  engine::Ref<SceneTransition> transition_;
};

// Covers the screen as long as this object lives.
class SceneTransition::Cover {
 public:
  Cover(SceneTransition& transition, const Request& request) : transition_(transition) {
    if (request.dark) {
      transition.Darken();
      return;
    }
    const bool newStory = BeginsNewStory(request.sceneKey);
    curtain_ = newStory ? UIFormType::NewStoryTransitionUI : UIFormType::MergeTransitionUI;
    // The change of pictures takes 3 + 0.5 + 0.5 = 4 seconds, so the finished picture and text
    // stay for 2.5 more before the scene changes.
    if (newStory) seconds_ = 6.5f;  // both pictures are shown
    Curtain::Lower(curtain_, request.sceneKey);
  }
  ~Cover() {
    if (!transition_) return;
    if (curtain_ == 0) {
      transition_->Brighten();
    } else if (auto* open = UIExtension::GetUIForm<Curtain>(curtain_)) {
      open->RaiseCurtain();
    }
  }
  Cover(const Cover&) = delete;
  Cover& operator=(const Cover&) = delete;

  float Seconds() const { return seconds_; }

 private:
  engine::Ref<SceneTransition> transition_;
  // Form of the curtain in use, or 0 for the black screen.
  int curtain_ = 0;
  // How long Run() waits before the change, so that the screen is fully covered by then.
  float seconds_ = Curtain::kFadeSeconds;
};

void SceneTransition::PerformTransition(std::string sceneKey, float middleDelay, Change change, int storyChapter,
                                        std::function<void()> onComplete) {
  Start(Run({std::move(sceneKey), middleDelay, std::move(change), storyChapter, std::move(onComplete)}));
}

void SceneTransition::PerformBlackTransition(std::string sceneKey, float middleDelay, Change change) {
  Start(Run({.sceneKey = std::move(sceneKey), .middleDelay = middleDelay, .change = std::move(change), .dark = true}));
}

engine::Routine SceneTransition::PerformTransitionEnumerator(std::string sceneKey, float middleDelay, Change change,
                                                             int storyChapter, std::function<void()> onComplete) {
  Request request{std::move(sceneKey), middleDelay, std::move(change), storyChapter, std::move(onComplete)};
  // The transition runs as a routine of its own, and this one only watches its handle.
  const engine::RoutineHandle going = Start(Run(std::move(request)));
  // Waiting for the handle itself would end the transition together with this routine.
  const auto arrived = [&going] { return !going.Running(); };
  co_await engine::Until(arrived);
}

engine::Routine SceneTransition::Run(Request request) {
  const auto free = [this] { return !loading_; };
  // The flag is set only after this wait; a request that set it earlier would wait for itself.
  if (loading_) co_await engine::Until(free);
  const Loading loading(*this);
  {
    // Lives in an inner block so that uncovering starts as soon as the change is done, while
    // `loading_` stays set until the end of the routine.
    const Cover cover(*this, request);
    co_await engine::Seconds(cover.Seconds());
    engine::Routine change = ChangeScene(request);
    co_await std::move(change);
  }
  // Gives the uncovering time to finish: 0.2 seconds for the black screen, 0.5 for the curtain.
  co_await engine::Seconds(request.dark ? kFade : Curtain::kRiseSeconds);
  auto* counter = GameEntry::Procedure().Current<ProcedureMergeScene>();
  // Both conditions count: the change may have failed to reach the counter, and a transition with
  // another key may end there without starting it anew.
  if (counter && request.sceneKey == SceneKey::MergeGame) counter->OnMergeGameStart();
  if (request.onComplete) request.onComplete();
}

engine::Routine SceneTransition::ChangeScene(const Request& request) {
  // An earlier change of scene may still be under way, even one that was started without a
  // transition.
  if (!IsSceneReady()) co_await engine::Until(IsSceneReady);
  // A failure is logged and goes no further, so the routine continues and uncovers the screen.
  engine::TryOrLog("the change to " + request.sceneKey, [&request] { request.change(request.sceneKey); });
  if (request.storyChapter != kNoStory) {
    engine::Routine story = AwaitStory(request);
    co_await std::move(story);
  }
  // Now waits for the change just requested. If the scene stayed the same, this is over at once.
  co_await engine::Until(IsSceneReady);
  co_await engine::Seconds(request.middleDelay);
}

engine::Routine SceneTransition::AwaitStory(const Request& request) {
  // The flag is shared with the callback, which may still be called after this routine has ended.
  const auto ready = std::make_shared<bool>(false);
  const auto done = [ready] { *ready = true; };
  if (request.sceneKey == SceneKey::Story) {
    PrefabPoolManager::Instance().PreloadStoryPartAsset(request.storyChapter, done);
  } else if (request.sceneKey == SceneKey::BranchStory) {
    PrefabPoolManager::Instance().PreloadBranchStoryPartAsset(request.storyChapter, done);
  } else {
    // Other scenes have no story to load, so the wait below ends immediately.
    done();
  }
  const bool* now = ready.get();
  co_await engine::Until([now] { return *now; });
}

void SceneTransition::Darken() {
  if (!blackScreen_) blackScreen_ = CreateBlackScreen();
  blackScreen_->SetCatchesPointer(true);
  // Stops a brightening that is still running, which would otherwise destroy the screen at its
  // end.
  engine::Tweens::KillAll(blackScreen_->Object());
  engine::Tween(*blackScreen_).Alpha(1, kFade);
}

void SceneTransition::Brighten() {
  if (!blackScreen_) return;
  // Taps get through from the start of the fade, not only at its end.
  blackScreen_->SetCatchesPointer(false);
  engine::Tweens::KillAll(blackScreen_->Object());
  engine::Tween(*blackScreen_).Alpha(0, kFade).OnDone([dark = blackScreen_] { dark->Object().Destroy(); });
}

}  // namespace game
