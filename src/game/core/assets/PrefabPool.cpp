#include "game/core/assets/PrefabPool.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace game {

PrefabPool::PrefabPool(PoolPrefabBase& source, int count, engine::SceneObject& home) : source_(source), home_(home) {
  for (int i = 0; i < count; ++i) free_.push_back(Copy());
}

PoolPrefabBase& PrefabPool::Copy() const {
  if (!source_) throw std::runtime_error("Pool PrefabSource is null");
  auto& copy = *source_->Object().CopyTo(*home_).Get<PoolPrefabBase>();
  copy.OnInit();
  return copy;
}

PoolPrefabBase& PrefabPool::New() {
  // Drop objects that were destroyed elsewhere
  for (auto* list : {&free_, &used_}) std::erase_if(*list, [](const auto& object) { return !object; });
  if (free_.empty()) free_.push_back(Copy());
  used_.push_back(free_.back());
  free_.pop_back();
  used_.back()->OnSpawn();
  return *used_.back();
}

void PrefabPool::Delete(PoolPrefabBase& object) {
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

}  // namespace game
