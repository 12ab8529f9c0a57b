/*
 * Lends out copies of one object and takes them back for the next use. A copy moves between two
 * lists: New takes it from the end of the free list, and Delete puts it back there. The references
 * in both can turn null while listed, so New drops dead entries before it picks a copy.
 */
#include "game/core/assets/PrefabPool.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"

namespace game {

PrefabPool::PrefabPool(PoolPrefabBase& source, int count, engine::SceneObject& home, bool keepAsPrefabSource)
    : source_(source), home_(home) {
  for (int i = 0; i < count; ++i) free_.push_back(Copy(home));
  if (keepAsPrefabSource) source.Object().SetParent(home, engine::SceneObject::Keep::InParent);
}

PoolPrefabBase& PrefabPool::Copy(engine::SceneObject& parent) const {
  if (!source_) throw std::runtime_error("Pool PrefabSource is null");
  auto& copy = *source_->Object().CopyTo(parent).Get<PoolPrefabBase>();
  copy.OnInit();
  return copy;
}

PoolPrefabBase& PrefabPool::New() {
  std::erase_if(used_, [](const auto& object) { return !object; });
  // Only the end of the list is checked, as the copy is taken from there. FreeCount may still
  // include lost copies further down.
  while (!free_.empty() && !free_.back()) {
    engine::Log::Error("Pool instance is null: " + ToString());
    free_.pop_back();
  }
  if (free_.empty()) free_.push_back(Copy(*home_->Parent()));
  used_.push_back(free_.back());
  free_.pop_back();
  used_.back()->OnSpawn();
  return *used_.back();
}

void PrefabPool::Delete(PoolPrefabBase& object) {
  // An object that isn't in use is left alone, so a second Delete can't list it as free twice.
  if (std::erase(used_, &object) == 0) return;
  object.OnDeSpawn();
  free_.push_back(object);
  object.Object().SetParent(*home_, engine::SceneObject::Keep::InParent);
}

void PrefabPool::Purge() {
  for (const auto& object : std::exchange(free_, {})) {
    if (object) object->Object().Destroy();
  }
}

std::string PrefabPool::ToString() const {
  return engine::Format("{0} T{1}-U{2}:F{3}", source_ ? source_->Object().Name() : "", TotalCount(), UsedCount(),
                        FreeCount());
}

}  // namespace game
