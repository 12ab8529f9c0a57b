/*
 * Keeps the tree of objects, in which each parent owns its children, and passes activity down
 * through it. Changes of activity or parent end in Refresh(), which wakes or puts to sleep the
 * components, then does the same for the children. Hooks called on the way may change the tree
 * again, so flags are set before a hook runs and checked again after it. Destroyed objects leave
 * the tree at once, but World gets their memory to free later, so code that is still running on
 * them can finish.
 */
#include "engine/scene/SceneObject.h"

#include "engine/base/run/Log.h"
#include "engine/scene/Belonging.h"
#include "engine/scene/Hook.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

// Visits all elements of a list that may change meanwhile. After a change it starts again from the beginning, so an
// element may be visited twice.
template <class List, class F>
void WalkChanging(List& list, F&& visit) {
  for (size_t i = 0; i < list.size();) {
    auto* one = list[i].get();
    visit(*one);
    // Only the address is compared. Because of the repeats, a visit must do no harm the second
    // time: Wake(), Sleep() and Refresh() return early when there is nothing left to do.
    i = i < list.size() && list[i].get() == one ? i + 1 : 0;
  }
}

}  // namespace

std::unique_ptr<SceneObject> SceneObject::Make(std::string name) {
  return std::unique_ptr<SceneObject>(new SceneObject(std::move(name)));
}

SceneObject::~SceneObject() {
  EndBelongings();
}

std::string SceneObject::Path() const {
  // The root's name is left out: a Button in a Menu below the root gives "Menu/Button".
  return parent_ && parent_->parent_ ? parent_->Path() + "/" + name_ : name_;
}

// ---- activity

void SceneObject::SetActive(bool active) {
  if (active == active_) return;
  active_ = active;
  Refresh(parent_ && parent_->activeInTree_);
  if (parent_) parent_->MarkLayoutDirty();
}

void SceneObject::Refresh(bool parentActive) {
  const bool active = active_ && parentActive;
  // The children already match this state, so they needn't be visited.
  if (active == activeInTree_) return;
  activeInTree_ = active;
  ++treeVersion_;
  if (active) {
    WalkChanging(components_, [this](Component& part) {
      // A hook may have switched the object back meanwhile. The nested Refresh() has then done the
      // work, and this walk must not undo it.
      if (activeInTree_) Wake(part);
    });
  } else {
    WalkChanging(components_, [this](Component& part) {
      if (!activeInTree_) Sleep(part);
    });
    HideBelongings();
  }
  // Passes the present state, not `active`, which a hook may have made out of date.
  WalkChanging(children_, [this](SceneObject& child) { child.Refresh(activeInTree_); });
}

void SceneObject::Wake(Component& part) {
  if (!part.created_) {
    // Disabled components get OnCreated() too, but not OnEnabled().
    part.created_ = true;
    CallHook(part, "OnCreated", [&] { part.OnCreated(); });
  }
  // OnCreated() may have disabled, hidden or removed the component, or woken it already.
  if (part.running_ || part.Gone() || !part.ActiveAndEnabled()) return;
  part.running_ = true;
  ++treeVersion_;
  World::Instance().Join(part);
  CallHook(part, "OnEnabled", [&] { part.OnEnabled(); });
}

void SceneObject::Sleep(Component& part) {
  if (!part.running_) return;
  // Cleared before the hook, so that an OnDisabled() which disables or removes the component isn't
  // called again.
  part.running_ = false;
  ++treeVersion_;
  World::Instance().Leave(part);
  CallHook(part, "OnDisabled", [&] { part.OnDisabled(); });
}

// When one leaves, others may leave with it, so start again from the beginning each time.
template <class F>
void SceneObject::WalkBelongings(F&& leaves) {
  for (Belonging* at = belongings_; at;) at = leaves(*at) ? belongings_ : at->next_;
}

void SceneObject::HideBelongings() {
  WalkBelongings([](Belonging& one) { return one.OnOwnerHidden(); });
}

void SceneObject::StopStartedBy(const Component& starter) {
  WalkBelongings([&](Belonging& one) { return one.OnStarterStops(starter); });
}

void SceneObject::EndBelongings() {
  while (belongings_) {
    Belonging* last = belongings_;
    // Unlinking first makes sure that the loop advances, whatever OnOwnerGone() does. The head is
    // read anew each time because others may leave too.
    last->Leave();
    last->OnOwnerGone();
  }
}

// ---- children

SceneObject& SceneObject::Adopt(std::unique_ptr<SceneObject> child) {
  SceneObject& added = *child;
  added.parent_ = this;
  children_.push_back(std::move(child));
  added.place_.Resized();
  // The child may have been dirty before, and then its own marking stops before it reaches this
  // object.
  MarkLayoutDirty();
  // Comes last, so that hooks find the child in its final place.
  added.Refresh(activeInTree_);
  return added;
}

std::unique_ptr<SceneObject> SceneObject::Release() {
  // Needs a parent. The caller gets ownership and has to call Refresh() itself, because the
  // activity isn't changed here.
  auto& siblings = parent_->children_;
  const auto found =
      std::find_if(siblings.begin(), siblings.end(), [this](const auto& one) { return one.get() == this; });
  std::unique_ptr<SceneObject> self = std::move(*found);
  siblings.erase(found);
  parent_->MarkLayoutDirty();
  parent_ = nullptr;
  place_.Moved();
  return self;
}

void SceneObject::SetParent(SceneObject& parent, Keep keep) {
  if (parent_ == &parent) return;
  // Taken while the old parent still counts.
  const Matrix before = place_.ToWorld();
  std::unique_ptr<SceneObject> self = Release();
  self->parent_ = &parent;
  parent.children_.push_back(std::move(self));
  place_.Moved();
  if (keep == Keep::OnScreen) {
    // The old world matrix as seen from the new parent, split below into turn, scale and position.
    // Under a parent with scale 2, an object that had world scale 1 gets 0.5.
    const Matrix now = parent.place_.FromWorld() * before;
    const float width = std::hypot(now.a, now.b);
    place_.SetTurn(std::atan2(now.b, now.a) * 180 / 3.14159265f);
    place_.SetScale({width, width == 0 ? std::hypot(now.c, now.d) : now.Area() / width});
    place_.SetLocal({now.e, now.f});
  }
  place_.Resized();
  parent.MarkLayoutDirty();
  ++treeVersion_;
  // The activity was left alone until now, so a move between two active parents calls neither
  // OnDisabled() nor OnEnabled().
  Refresh(parent.activeInTree_);
}

int SceneObject::SiblingIndex() const {
  if (!parent_) return 0;
  const auto& siblings = parent_->children_;
  return static_cast<int>(
      std::find_if(siblings.begin(), siblings.end(), [this](const auto& one) { return one.get() == this; }) -
      siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
  if (!parent_) return;
  auto& siblings = parent_->children_;
  const auto from = siblings.begin() + SiblingIndex();
  const auto to = siblings.begin() + std::clamp(index, 0, parent_->ChildCount() - 1);
  if (from == to) return;
  // Shifts those in between by one. In A B C D, moving A to 2 gives B C A D, and moving D to 1
  // gives A D B C.
  if (from < to) {
    std::rotate(from, from + 1, to + 1);
  } else {
    std::rotate(to, from, from + 1);
  }
  ++treeVersion_;
  parent_->MarkLayoutDirty();
}

void SceneObject::SetLastSibling() {
  if (parent_) SetSiblingIndex(parent_->ChildCount() - 1);
}

bool SceneObject::IsBelow(const SceneObject& other) const {
  for (const SceneObject* at = parent_; at; at = at->parent_) {
    if (at == &other) return true;
  }
  return false;
}

// ---- look-ups

namespace {

template <class Accept>
SceneObject* FindStep(const SceneObject& from, std::string_view path, Accept accept) {
  const size_t cut = path.find('/');
  const std::string_view name = path.substr(0, cut);
  for (int i = 0; i < from.ChildCount(); ++i) {
    SceneObject& child = from.Child(i);
    if (child.Name() != name || !accept(child)) continue;
    // Commits to the first child that fits. If that one lacks the rest of the path, a later
    // sibling with the same name isn't tried.
    return cut == path.npos ? &child : FindStep(child, path.substr(cut + 1), accept);
  }
  return nullptr;
}

}  // namespace

SceneObject* SceneObject::Find(std::string_view path) const {
  return FindStep(*this, path, [](const SceneObject&) { return true; });
}

SceneObject* SceneObject::FindActive(std::string_view path) const {
  return FindStep(*this, path, [](const SceneObject& child) { return child.Active(); });
}

SceneObject* SceneObject::FindInChildren(std::string_view name) const {
  for (const auto& child : children_) {
    if (child->name_ == name) return child.get();
    // Depth first: a match deep below the first child comes before the second child itself.
    if (SceneObject* found = child->FindInChildren(name)) return found;
  }
  return nullptr;
}

// ---- parts and copies

void SceneObject::Attach(std::unique_ptr<Component> part, const Component::Kind& kind) {
  Component& added = *part;
  added.object_ = this;
  added.kind_ = &kind;
  components_.push_back(std::move(part));
  MarkLayoutDirty();
  if (activeInTree_) Wake(added);
}

SceneObject& SceneObject::CopyTo(SceneObject& parent) const {
  std::unique_ptr<SceneObject> copy;
  {
    RefCopies refs;
    Copies copies;
    copy = CopyTree(copies);
    // Finds the copy that belongs to an original; for targets outside the copied tree the result
    // is nullptr.
    refs.Redirect([&](Referable* target) {
      const auto found = copies.find(target);
      return found == copies.end() ? nullptr : found->second;
    });
  }
  // Only after the redirect, because Adopt() may wake the components and run their hooks.
  return parent.Adopt(std::move(copy));
}

std::unique_ptr<SceneObject> SceneObject::CopyTree(Copies& copies) const {
  std::unique_ptr<SceneObject> copy = Make(name_);
  copies[this] = copy.get();
  copy->tag_ = tag_;
  copy->active_ = active_;
  copy->place_.CopyFrom(place_);
  for (const auto& part : components_) {
    std::unique_ptr<Component> same = part->kind_->copy(*part);
    if (!same) {
      Log::Error(TypeName(*part) + " on " + Path() + " can't be copied.");
      // Only this component is missing from the copy; the rest is still copied.
      continue;
    }
    copies[part.get()] = same.get();
    copy->Attach(std::move(same), *part->kind_);
  }
  for (const auto& child : children_) copy->Adopt(child->CopyTree(copies));
  return copy;
}

// ---- the end

void SceneObject::Destroy() {
  if (Gone() || !parent_) return;
  std::unique_ptr<SceneObject> self = Release();
  // OnDisabled() runs here, before EndTree() clears the references to the object and its parts.
  Refresh(false);
  EndTree();
  World::Instance().FreeLater(std::move(self));
}

void SceneObject::DestroyNow() {
  if (Gone() || !parent_) return;
  Destroy();
  // The memory is still freed later; only OnDestroyed() is called early. notified_ prevents a
  // second call.
  NotifyDestroyed();
}

void SceneObject::DestroyAllChildren() {
  while (!children_.empty()) children_.back()->Destroy();
}

void SceneObject::EndTree() {
  ClearRefs();
  EndBelongings();
  for (const auto& part : components_) part->ClearRefs();
  for (const auto& child : children_) child->EndTree();
}

void SceneObject::NotifyDestroyed() {
  for (const auto& part : components_) part->NotifyDestroyed();
  for (const auto& child : children_) child->NotifyDestroyed();
}

void SceneObject::MarkLayoutDirty() {
  // Above a dirty object all are dirty already, so the walk can stop there. Methods that change a
  // parent therefore mark the new parent themselves.
  for (SceneObject* at = this; at && !at->layoutDirty_; at = at->parent_) at->layoutDirty_ = true;
}

}  // namespace engine
