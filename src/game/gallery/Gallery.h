#pragma once

#include <span>

#include "engine/scene/Component.h"
#include "engine/sound/Sounds.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The rooms and screens of the game to leaf through: by the arrow keys, by swiping, or by the arrows at the edges.
class Gallery : public engine::Component, public engine::DragHandler {
  PARTS((engine::SceneObject, arrows_))
  CLICKS(Next, Previous)

 public:
  /// Puts the gallery on the stage, open at its first page.
  static Gallery& Open();

  /// In their order. Each is a layout in `gallery/pages/`.
  struct PageInfo {
    const char* layout;
    const char* music;
  };
  static std::span<const PageInfo> Pages();

  int Page() const { return page_; }
  /// Counts on past both ends.
  void Show(int page);
  void Next() { Show(page_ + 1); }
  void Previous() { Show(page_ - 1); }
  /// For pictures: pages show no arrows and do nothing of themselves.
  void HoldStill();

  void OnFrame(float seconds) override;
  void OnEndDrag(const engine::Pointer& pointer) override;

 private:
  void PlayMusic(const char* name);

  int page_ = 0;
  bool still_ = false;
  engine::Sounds::Id music_ = 0;
  engine::Ref<engine::SceneObject> shown_;
};

}  // namespace game
