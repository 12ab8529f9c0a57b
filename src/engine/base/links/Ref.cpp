#include "engine/base/links/Ref.h"

#include <algorithm>

namespace engine {
namespace {

RefCopies* noting = nullptr;

}  // namespace

Referable::~Referable() {
  ClearRefs();
}

void Referable::ClearRefs() {
  gone_ = true;
  ForgetRefs();
}

void Referable::ForgetRefs() {
  if (!anchor_) return;
  anchor_->target = nullptr;
  anchor_ = nullptr;
}

RefCopies::RefCopies() : outer_(std::exchange(noting, this)) {}

RefCopies::~RefCopies() {
  noting = outer_;
}

void RefCopies::Redirect(const std::function<Referable*(Referable*)>& copyOf) {
  for (RefBase* ref : std::exchange(copied_, {})) {
    Referable* target = ref->Target();
    Referable* copy = target ? copyOf(target) : nullptr;
    if (!copy) continue;
    ref->Release();
    ref->Hold(copy);
  }
}

RefBase::RefBase(const RefBase& other) {
  Hold(other.Target());
  if (noting && anchor_) noting->copied_.push_back(this);
}

RefBase::RefBase(RefBase&& other) noexcept : anchor_(std::exchange(other.anchor_, nullptr)) {
  if (!noting) return;
  std::replace(noting->copied_.begin(), noting->copied_.end(), &other, this);
}

RefBase& RefBase::operator=(const RefBase& other) {
  if (anchor_ == other.anchor_) return *this;
  Release();
  Hold(other.Target());
  return *this;
}

RefBase& RefBase::operator=(RefBase&& other) noexcept {
  if (this == &other) return *this;
  Release();
  anchor_ = std::exchange(other.anchor_, nullptr);
  return *this;
}

RefBase::~RefBase() {
  if (noting) std::erase(noting->copied_, this);
  Release();
}

void RefBase::Hold(Referable* target) {
  if (!target || target->gone_) return;
  if (!target->anchor_) target->anchor_ = new Referable::Anchor{target, 0};
  anchor_ = target->anchor_;
  ++anchor_->uses;
}

void RefBase::Release() {
  Referable::Anchor* anchor = std::exchange(anchor_, nullptr);
  if (!anchor || --anchor->uses > 0) return;
  if (anchor->target) anchor->target->anchor_ = nullptr;
  delete anchor;
}

}  // namespace engine
