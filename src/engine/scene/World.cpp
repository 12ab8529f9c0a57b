#include "engine/scene/World.h"

#include "engine/scene/Hook.h"

namespace engine {

World::World() : root_(SceneObject::Make("World")) {
  root_->activeInTree_ = true;
  kept_ = &root_->AddChild("Kept");
}

World::~World() {
  End();
}

void World::End() {
  while (root_->ChildCount() > 0) root_->DestroyAllChildren();
  FreeDestroyed();
  kept_ = nullptr;
}

// ---- scenes and look-ups

SceneObject& World::AddScene(std::string name) {
  return root_->AddChild(std::move(name));
}

SceneObject* World::Scene(std::string_view name) const {
  return root_->Find(name);
}

void World::RemoveScene(std::string_view name) {
  if (SceneObject* scene = Scene(name)) scene->Destroy();
}

void World::Keep(SceneObject& object) {
  object.SetParent(*kept_, SceneObject::Keep::OnScreen);
}

namespace {

template <class Accept>
SceneObject* FindActiveDeep(const SceneObject& from, Accept accept) {
  for (int i = 0; i < from.ChildCount(); ++i) {
    SceneObject& child = from.Child(i);
    if (!child.Active()) continue;
    if (accept(child)) return &child;
    if (SceneObject* found = FindActiveDeep(child, accept)) return found;
  }
  return nullptr;
}

}  // namespace

SceneObject* World::FindByName(std::string_view name) const {
  return FindActiveDeep(*root_, [&](const SceneObject& one) { return one.Name() == name; });
}

SceneObject* World::FindByTag(std::string_view tag) const {
  return FindActiveDeep(*root_, [&](const SceneObject& one) { return one.Tag() == tag; });
}

// ---- steps

void World::HookList::Add(Component& part) {
  part.*index_ = static_cast<int>(parts_.size());
  parts_.push_back(&part);
}

void World::HookList::Remove(Component& part) {
  if (part.*index_ < 0) return;
  parts_[part.*index_] = nullptr;
  part.*index_ = -1;
  holes_ = true;
}

template <class F>
void World::HookList::Run(F&& call) {
  if (std::exchange(holes_, false)) {
    std::erase(parts_, nullptr);
    for (size_t i = 0; i < parts_.size(); ++i) parts_[i]->*index_ = static_cast<int>(i);
  }
  for (size_t i = 0, end = parts_.size(); i < end; ++i) {
    if (Component* part = parts_[i]) call(*part);
  }
}

void World::Join(Component& part) {
  if (part.kind_->firstFrame && !part.started_) firstFrames_.Add(part);
  if (part.kind_->frame) frames_.Add(part);
  if (part.kind_->lateFrame) lateFrames_.Add(part);
}

void World::Leave(Component& part) {
  firstFrames_.Remove(part);
  frames_.Remove(part);
  lateFrames_.Remove(part);
}

void World::RunFrames(float seconds) {
  firstFrames_.Run([this](Component& part) {
    firstFrames_.Remove(part);
    part.started_ = true;
    CallHook(part, "OnFirstFrame", [&] { part.OnFirstFrame(); });
  });
  frames_.Run([seconds](Component& part) {
    if (part.kind_->firstFrame && !part.started_) return;
    CallHook(part, "OnFrame", [&] { part.OnFrame(seconds); });
  });
}

void World::RunLateFrames() {
  lateFrames_.Run([](Component& part) { CallHook(part, "OnLateFrame", [&] { part.OnLateFrame(); }); });
}

void World::FreeDestroyed() {
  while (!destroyedObjects_.empty() || !destroyedParts_.empty()) {
    const auto objects = std::exchange(destroyedObjects_, {});
    const auto parts = std::exchange(destroyedParts_, {});
    for (const auto& object : objects) object->NotifyDestroyed();
    for (const auto& part : parts) part->NotifyDestroyed();
  }
}

// ---- notifications

namespace {

template <class F>
void NotifyAll(SceneObject& root, const char* hook, F&& call) {
  std::vector<Ref<Component>> parts;
  for (Component* part : root.GetBelow<Component>()) parts.emplace_back(part);
  for (const Ref<Component>& part : parts) {
    if (part && part->Enabled()) CallHook(*part, hook, [&] { call(*part); });
  }
}

}  // namespace

void World::NotifyPaused(bool paused) {
  NotifyAll(*root_, "OnPaused", [paused](Component& part) { part.OnPaused(paused); });
}
void World::NotifyFocused(bool focused) {
  NotifyAll(*root_, "OnFocused", [focused](Component& part) { part.OnFocused(focused); });
}
void World::NotifyQuitting() {
  NotifyAll(*root_, "OnQuitting", [](Component& part) { part.OnQuitting(); });
}
void World::NotifySceneLoaded(int index) {
  NotifyAll(*root_, "OnSceneLoaded", [index](Component& part) { part.OnSceneLoaded(index); });
}

}  // namespace engine
