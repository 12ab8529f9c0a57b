/*
 * Opens, updates and closes UI forms in a fixed stack of groups under one canvas. OpenUIForm only
 * queues a request and returns its serial id; OpenWaiting later builds the form or takes a closed
 * one of the same asset. Closing puts a form in that cache, so its object lives on until
 * RebuildAllExcept destroys it. Callbacks of forms can open or close other forms, so loops over
 * forms that run them work on copies, and their errors are logged.
 */
#include "framework/forms/UIComponent.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/TypeName.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"
#include "framework/Error.h"
#include "framework/flow/EventComponent.h"
#include "framework/forms/FormClasses.h"

namespace framework {
namespace {

constexpr auto kMainCanvas = "MainCanvas-375*812";
constexpr engine::Vec2 kPage{375, 812};
// From the lowest to the highest.
constexpr const char* kGroups[] = {"Default-0", "Bar-1", "Dialog-0", "Loading-0", "Toast-1"};

void Stretch(engine::Place& place) {
  place.SetAnchors({0, 0}, {1, 1});
  place.SetOffsets({0, 0}, {0, 0});
}

}  // namespace

void UIComponent::OnCreated() {
  engine::World& world = engine::World::Instance();
  root_ = &world.Root().AddChild("UI");
  world.Keep(*root_);
  engine::SceneObject& canvas = root_->AddChild(kMainCanvas);
  canvas.Add<engine::Canvas>().FitScreen(kPage);
  for (const char* name : kGroups) {
    engine::SceneObject& object = canvas.AddChild(name);
    Stretch(object.Place());
    // The group's depth is its index, from 0 for the lowest to 4 for the highest.
    groups_.push_back(std::make_unique<UIGroup>(name, static_cast<int>(groups_.size()), object));
  }
}

engine::Canvas& UIComponent::MainCanvas() const {
  return *root_->Find(kMainCanvas)->Get<engine::Canvas>();
}

UIGroup* UIComponent::GetUIGroup(std::string_view name) const {
  const auto found = std::find_if(groups_.begin(), groups_.end(), [&](const auto& one) { return one->Name() == name; });
  return found == groups_.end() ? nullptr : found->get();
}

int UIComponent::OpenUIForm(const std::string& assetName, const std::string& groupName, int /*priority*/,
                            bool pauseCoveredUIForm, engine::Value userData) {
  // The group is looked up now, so an unknown name throws to the caller and not later, when the
  // queue is worked off.
  UIGroup* group = GetUIGroup(groupName);
  if (!group) throw Error(engine::Format("UI group '{0}' is not exist.", groupName));
  waiting_.push_back({++lastSerialId_, assetName, group, pauseCoveredUIForm, std::move(userData)});
  return lastSerialId_;
}

void UIComponent::CloseUIForm(int serialId, const engine::Value& userData) {
  // A request that is still waiting is simply dropped, and no callback runs for it.
  std::erase_if(waiting_, [=](const Request& request) { return request.serialId == serialId; });
  if (UIForm* form = GetUIForm(serialId)) Close(*form, false, userData);
}

void UIComponent::RebuildAllExcept(const UIForm* stays) {
  for (const auto& group : groups_) {
    for (UIForm* form : std::vector<UIForm*>(group->Forms())) {
      // A form that an earlier OnClose has already closed has no group any more and is skipped, as
      // Close needs one.
      if (form != stays && form->group_) Close(*form, false, {});
    }
  }
  // With the cache emptied, the next opening of each of these assets builds a new form.
  for (const auto& [asset, forms] : std::exchange(closed_, {})) {
    for (UIForm* form : forms) form->Object().Destroy();
  }
}

UIForm* UIComponent::GetUIForm(int serialId) const {
  for (const auto& group : groups_) {
    for (UIForm* form : group->Forms()) {
      if (form->SerialId() == serialId) return form;
    }
  }
  return nullptr;
}

bool UIComponent::IsLoadingUIForm(int serialId) const {
  return std::any_of(waiting_.begin(), waiting_.end(), [=](const Request& one) { return one.serialId == serialId; });
}

void UIComponent::RemoveCacheUIInfo(int formId) {
  if (queue_) queue_->Remove(formId);
}

void UIComponent::ClearCacheUIInfo() {
  if (queue_) queue_->Clear();
}

void UIComponent::OpenWaiting() {
  // Requests made while forms are opening wait for the next call. If the last id is 7 and a form
  // asks for another, that gets 8 and stays queued. Ids rise along the queue, so checking the
  // front is enough.
  const int last = lastSerialId_;
  while (!waiting_.empty() && waiting_.front().serialId <= last) {
    const Request request = std::move(waiting_.front());
    // Removed before opening, because callbacks may change the queue.
    waiting_.pop_front();
    const bool opened = engine::TryOrLog("opening " + request.assetName, [&] { Open(request); });
    // Reached when building fails, for example. Errors in OnInit and OnOpen are caught inside Open
    // and don't count as a failure.
    if (!opened && queue_) queue_->Forget(request.serialId);
  }
}

void UIComponent::Update(float seconds, float realSeconds) {
  for (const auto& group : groups_) {
    for (UIForm* form : std::vector<UIForm*>(group->Forms())) {
      // An earlier form's update may have closed, moved or paused this one since the list was
      // copied.
      if (form->group_ != group.get() || form->paused_) continue;
      engine::TryOrLog(engine::TypeName(*form) + "::OnUpdate", [&] { form->OnUpdate(seconds, realSeconds); });
    }
  }
}

void UIComponent::Open(const Request& request) {
  std::vector<UIForm*>& closed = closed_[request.assetName];
  const bool isNew = closed.empty();
  // The form closed last is reused first. If all forms of this asset are open, another one is
  // built, so an asset can be open several times.
  UIForm& form = isNew ? Build(request) : *closed.back();
  if (!isNew) closed.pop_back();
  form.serialId_ = request.serialId;
  form.pausesCovered_ = request.pausesCovered;

  const std::string name = engine::TypeName(form);
  form.Object().SetActive(true);
  // Runs once for each built form, before it joins its group; a reused form gets only OnOpen.
  if (isNew) engine::TryOrLog(name + "::OnInit", [&] { form.OnInit(request.userData); });
  request.group->Join(form);
  engine::Pointer::Instance().Welcome(form.Object());
  engine::TryOrLog(name + "::OnOpen", [&] { form.OnOpen(request.userData); });
  request.group->Refresh();
  // OnOpen may have closed the form again, and then no event is sent.
  if (!form.Group()) return;
  The<EventComponent>().Fire(EventKind::FormOpened,
                             {.userData = request.userData, .asset = request.assetName, .form = &form});
}

UIForm& UIComponent::Build(const Request& request) {
  engine::SceneObject& object = request.group->object_.Adopt(FormClasses::Instance().Make(request.assetName));
  Stretch(object.Place());
  UIForm& form = *object.Get<UIForm>();
  form.assetName_ = request.assetName;
  return form;
}

void UIComponent::Close(UIForm& form, bool isShutdown, const engine::Value& userData) {
  // Fetched before Leave, since the form gives up its group there.
  UIGroup& group = *form.group_;
  group.Leave(form);
  const std::string name = engine::TypeName(form);
  engine::TryOrLog(name + "::OnClose", [&] { form.OnClose(isShutdown, userData); });
  // On shutdown the form is neither hidden, recycled nor cached. Otherwise OnClose still sees an
  // active object, while OnRecycle runs after it has been switched off.
  if (isShutdown) return;
  group.Refresh();
  engine::Pointer::Instance().OnDisappeared(form.Object());
  form.Object().SetActive(false);
  engine::TryOrLog(name + "::OnRecycle", [&] { form.OnRecycle(); });
  closed_[form.assetName_].push_back(&form);
  if (queue_) queue_->Forget(form.serialId_);
}

void UIComponent::OnQuitting() {
  waiting_.clear();
  // Goes from the highest group down and asks for the current form afresh each time. This ends
  // because Close takes the form out of its group first.
  for (auto group = groups_.rbegin(); group != groups_.rend(); ++group) {
    while (UIForm* top = (*group)->CurrentForm()) Close(*top, true, {});
  }
}

}  // namespace framework
