/*
 * Links belongings into their owner's list through toThis_, the address of whichever pointer leads
 * to each one, so leaving needs no search.
 */
#include "engine/scene/Belonging.h"

#include "engine/scene/SceneObject.h"

namespace engine {

void Belonging::BelongTo(SceneObject& owner) {
  Leave();
  owner_ = &owner;
  next_ = owner.belongings_;
  if (next_) next_->toThis_ = &next_;
  toThis_ = &owner.belongings_;
  owner.belongings_ = this;
}

void Belonging::Leave() {
  if (!toThis_) return;
  *toThis_ = next_;
  if (next_) next_->toThis_ = toThis_;
  owner_ = nullptr;
  next_ = nullptr;
  toThis_ = nullptr;
}

}  // namespace engine
