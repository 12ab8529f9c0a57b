#include "game/ui/BaseDialog.h"

#include <vector>

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "game/data/SoundExtension.h"
#include "game/ui/FormQueue.h"
#include "game/ui/HomePage.h"
#include "game/ui/UiSounds.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {
namespace {

using engine::Motions;

constexpr auto kScrim = "Scrim";

// Counters stay in place, because they cover those of the page below.
bool Moves(const engine::SceneObject& part) {
  return part.Name() != kScrim && !part.GetComponentInChildren<BaseCurrentCell>(engine::SceneObject::Hidden::Include);
}

// Makes `body` as large as the page, with its pivot at the centre of the panel.
void CoverPage(const engine::SceneObject& page, engine::SceneObject& body, const engine::SceneObject* panel) {
  const engine::Rect box = page.Place().Box();
  const auto corners = (panel ? *panel : page).Place().WorldCorners();
  const engine::Vec2 middle = page.Place().FromWorld() * ((corners[0] + corners[2]) / 2);
  body.Place().SetAnchors({0, 0}, {1, 1});
  body.Place().SetPivot((middle - box.Min()) / box.Size());
  body.Place().SetOffsets({}, {});
}

// Gathers all moving parts in one object, so that figures on the edge of a panel move with it.
engine::SceneObject& GatherBody(engine::SceneObject& page) {
  const engine::SceneObject* scrim = page.Find(kScrim);
  if (!scrim) return page;
  std::vector<engine::SceneObject*> parts;
  for (int i = 0; i < page.ChildCount(); ++i) {
    if (Moves(page.Child(i))) parts.push_back(&page.Child(i));
  }
  if (parts.size() == 1) return *parts.front();
  engine::SceneObject& body = page.AddChild("Body");
  CoverPage(page, body, page.Find("Panel"));
  body.SetSiblingIndex(scrim->SiblingIndex() + 1);
  for (engine::SceneObject* part : parts) part->SetParent(body, engine::SceneObject::Keep::InParent);
  return body;
}

}  // namespace

void BaseDialog::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  body_ = &GatherBody(Object());
}

void BaseDialog::OnOpen(const engine::Value& userData) {
  opened_ = closing_ = false;
  SetReacting(true);
  UGuiForm::OnOpen(userData);
  BeforeScaleAnimation(userData);
  if (closing_ || !Group()) return;
  if (NeedAnimation()) SoundExtension::PlaySound(UiSounds::DialogOpen);
  moving_ = Start(PlayOpening());
}

void BaseDialog::OnDepthChanged(int, int) {
  HomePage::FollowForm(SortingOrder() + 1, FormId());
}

void BaseDialog::Close(bool) {
  if (closing_ || !Group()) return;
  if (!Object().ActiveInTree()) return UGuiForm::Close();
  closing_ = true;
  FormQueue::Instance().MarkClosing(SerialId());
  SetReacting(false);
  if (NeedAnimation()) SoundExtension::PlaySound(UiSounds::DialogClose);
  moving_.Stop();
  moving_ = Start(PlayClosing());
}

engine::TweenHandle BaseDialog::MoveBody(const char* motion) {
  engine::Tweens::Kill(*body_);
  return Motions::Play(*body_, motion);
}

void BaseDialog::FadeScrim(float to, float seconds) {
  engine::SceneObject* scrim = Object().Find(kScrim);
  if (!scrim) return;
  auto& group = scrim->GetOrAdd<engine::Group>();
  if (!closing_) group.SetAlpha(0);
  engine::Tweens::Kill(group);
  engine::Tween(group).Alpha(to, seconds);
}

void BaseDialog::SetReacting(bool reacting) {
  Object().GetOrAdd<engine::Group>().SetInteractable(reacting && !closing_);
}

void BaseDialog::NotifyOpened() {
  opened_ = true;
  if (openAnimationCall_) openAnimationCall_();
}

engine::Routine BaseDialog::PlayOpening() {
  co_await Appear();
  NotifyOpened();
}

engine::Routine BaseDialog::PlayClosing() {
  co_await Vanish();
  UGuiForm::Close();
}

engine::Routine BaseDialog::Appear() {
  if (!NeedAnimation()) co_return;
  body_->GetOrAdd<engine::Group>().SetAlpha(1);
  FadeScrim(1, Motions::Number("dialogOpen", "scrim"));
  const engine::TweenHandle movement = MoveBody("dialogOpen");
  co_await engine::Until([&movement] { return !movement.Running(); });
}

engine::Routine BaseDialog::Vanish() {
  if (!NeedAnimation()) co_return;
  FadeScrim(0, Motions::Number("dialogClose", "scrim"));
  const engine::TweenHandle movement = MoveBody("dialogClose");
  co_await engine::Until([&movement] { return !movement.Running(); });
}

}  // namespace game
