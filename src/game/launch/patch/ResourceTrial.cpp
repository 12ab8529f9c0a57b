#include "game/launch/patch/ResourceTrial.h"

#include <algorithm>

#include "engine/app/VisibleObject.h"
#include "engine/base/run/Clock.h"
#include "engine/ui/Pointer.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/launch/ProcedurePreload.h"
#include "game/launch/ProcedurePreloadNext.h"
#include "game/launch/patch/ProcedureInitResource.h"
#include "game/launch/patch/ResBundleInfoManager.h"

namespace game {
namespace {

bool IsLoading() {
  const framework::ProcedureComponent& procedures = GameEntry::Procedure();
  if (const auto* first = procedures.Current<ProcedurePreload>()) return !first->HasPreload();
  return procedures.Current<ProcedureInitResource>() || procedures.Current<ProcedurePreloadNext>();
}

bool CanPressSomething() {
  const std::vector<engine::VisibleObject> visible = engine::VisibleObjects();
  return std::any_of(visible.begin(), visible.end(), [](const engine::VisibleObject& one) {
    if (!engine::TakesTaps(*one.object)) return false;
    const engine::SceneObject* top = engine::Pointer::TopOn(*one.object);
    return top && top->IsWithin(*one.object);
  });
}

}  // namespace

void ResourceTrial::Begin() {
  ResBundleInfoManager::Instance().BeginTrial();
  lastUse_ = engine::Clock::Instance().RealTime();
}

void ResourceTrial::OnLateFrame() {
  if (!CanPressSomething()) return;
  lastUse_ = engine::Clock::Instance().RealTime();
  if (!isInScene_) return;
  ResBundleInfoManager::Instance().EndTrial();
  Object().Destroy();
}

// Players who close the game while it loads, or on a page without any button, have probably given up waiting. Between
// two pages there are no buttons for a moment either, so this allows for a short gap.
void ResourceTrial::OnQuitting() {
  constexpr double kShortGap = 3;
  const bool isOfUse = engine::Clock::Instance().RealTime() - lastUse_ < kShortGap;
  if (isOfUse && !IsLoading()) ResBundleInfoManager::Instance().EndTrial();
}

}  // namespace game
