#include "game/gallery/Gallery.h"

#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/layout/Layouts.h"
#include "framework/outside/Outside.h"
#include "game/gallery/AdsPage.h"
#include "game/gallery/FormsPage.h"
#include "game/gallery/PageLife.h"

namespace game {

namespace {

constexpr const char* kHomeMusic = "1001";
constexpr const char* kBoardMusic = "1002";
constexpr const char* kStoryMusic = "1003";
constexpr const char* kFeastMusic = "1004";

constexpr Gallery::PageInfo kPages[] = {
    {"launch", kHomeMusic},      {"launch-consent", kHomeMusic}, {"home", kHomeMusic},       {"board", kBoardMusic},
    {"board-sell", kBoardMusic}, {"tutorial", kBoardMusic},      {"task", kHomeMusic},       {"skin", kHomeMusic},
    {"bubble", kHomeMusic},      {"story", kStoryMusic},         {"chat", kStoryMusic},      {"chapter", kFeastMusic},
    {"wardrobe", kHomeMusic},    {"energy", kBoardMusic},        {"item", kBoardMusic},      {"storage", kBoardMusic},
    {"store", kBoardMusic},      {"store-daily", kBoardMusic},   {"collection", kHomeMusic}, {"reward", kBoardMusic},
    {"daily", kHomeMusic},       {"wheel", kFeastMusic},         {"pass", kFeastMusic},      {"start", kHomeMusic},
    {"event", kBoardMusic},      {"race", kHomeMusic},           {"question", kHomeMusic},   {"settings", kHomeMusic},
    {"pieces", kHomeMusic},      {"faces", kHomeMusic},          {"letters", kHomeMusic},    {"ads", kHomeMusic},
    {"forms", kHomeMusic},
};

// Pages that need a class of their own.
constexpr struct {
  std::string_view layout;
  void (*addClass)(engine::SceneObject& page);
} kClasses[] = {
    {"ads", [](engine::SceneObject& page) { engine::Binder::Add<AdsPage>(page); }},
    {"forms", [](engine::SceneObject& page) { engine::Binder::Add<FormsPage>(page); }},
};

std::unique_ptr<engine::SceneObject> MakePage(std::string_view layout) {
  auto page = engine::Layouts::Instance().Make(layout, engine::Samples::Make);
  for (const auto& known : kClasses) {
    if (known.layout == layout) known.addClass(*page);
  }
  return page;
}

constexpr engine::Vec2 kPage{375, 812};
// How far a swipe must go to turn the page, in game pixels.
constexpr float kSwipe = 180;

}  // namespace

Gallery& Gallery::Open() {
  // The gallery has ads and the store even if there is no window
  framework::Outside::Instance().ShowOnScreen();
  engine::SceneObject& scene = engine::World::Instance().AddScene("Gallery");
  constexpr int kBelowAllForms = -1;
  scene.Add<engine::Canvas>(kBelowAllForms).FitScreen(kPage);
  auto& gallery = *scene.Adopt(engine::Layouts::Instance().Make<Gallery>("Gallery")).Get<Gallery>();
  gallery.Show(0);
  return gallery;
}

std::span<const Gallery::PageInfo> Gallery::Pages() {
  return kPages;
}

void Gallery::Show(int page) {
  const int count = static_cast<int>(std::size(kPages));
  const char* const before = kPages[page_].music;
  page_ = (page % count + count) % count;
  if (shown_) shown_->Destroy();
  shown_ = &Object().Adopt(MakePage(kPages[page_].layout));
  shown_->SetFirstSibling();
  if (still_) return;
  AnimatePage(*shown_);
  if (music_ == 0 || kPages[page_].music != before) PlayMusic(kPages[page_].music);
}

void Gallery::PlayMusic(const char* name) {
  constexpr double kFade = 1;
  if (music_ != 0) engine::Sounds::Instance().Stop(music_, kFade);
  music_ = engine::Sounds::Instance().Play(name, {.loop = true, .fadeIn = kFade});
}

void Gallery::HoldStill() {
  still_ = true;
  arrows_->SetActive(false);
}

void Gallery::OnFrame(float) {
  const engine::Input& input = engine::Input::Instance();
  if (input.Pressed("Right")) Next();
  if (input.Pressed("Left")) Previous();
}

void Gallery::OnEndDrag(const engine::Pointer& pointer) {
  const float distance = pointer.At().x - pointer.PressedAt().x;
  if (distance < -kSwipe) Next();
  if (distance > kSwipe) Previous();
}

}  // namespace game
