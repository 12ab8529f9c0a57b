#include "game/merge/screens/pools/MergeObjectPool.h"

#include "engine/base/values/Contains.h"
#include "engine/ui/Pointer.h"

namespace game {

using engine::SceneObject;

void MergeObjectPool::OnCreated() {
  for (int i = 0; i < initialSize_; ++i) MakeCopy();
}

void MergeObjectPool::MakeCopy() {
  SceneObject& copy = template_->CopyTo(Object());
  copy.SetActive(false);
  copy.Add<MergePooledObject>(*this);
  idle_.emplace_back(copy);
}

SceneObject& MergeObjectPool::GetObject() {
  std::erase_if(idle_, [](const auto& copy) { return !copy; });
  if (idle_.empty()) MakeCopy();
  SceneObject& object = *idle_.back();
  idle_.pop_back();
  object.SetActive(true);
  return object;
}

void MergeObjectPool::ReturnObject(SceneObject* object) {
  const auto* pooled = object ? object->Get<MergePooledObject>() : nullptr;
  if (!pooled || !pooled->IsFrom(*this) || engine::Contains(idle_, object)) return;
  engine::Pointer::Instance().Forget(*object);
  if (auto* recyclable = object->Get<IRecyclable>()) recyclable->ResetBeforeRecycle();
  object->SetActive(false);
  object->SetParent(Object(), SceneObject::Keep::InParent);
  idle_.emplace_back(object);
}

void MergeObjectPool::Reset() {
  for (int i = Object().ChildCount() - 1; i >= 0; --i) {
    if (Object().Child(i).Active()) ReturnObject(&Object().Child(i));
  }
}

void MergePooledObject::Return() {
  pool_ ? pool_->ReturnObject(&Object()) : Object().Destroy();
}

void MergeAutoKillPooled::OnFrame(float seconds) {
  constexpr float kSeconds = 2;
  shownFor_ += seconds;
  if (shownFor_ >= kSeconds) Object().Get<MergePooledObject>()->Return();
}

}  // namespace game
