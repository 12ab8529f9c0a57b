#pragma once

#include <span>

#include "engine/scene/Component.h"
#include "engine/sound/Sounds.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A gallery of the game's rooms and screens. The arrow keys, a swipe or the arrows at its edges turn the pages.
class Gallery : public engine::Component, public engine::DragHandler {
  PARTS((engine::SceneObject, arrows_))
  CLICKS(Next, Previous)

 public:
  /// Adds the gallery to the world and opens its first page.
  static Gallery& Open();

  /// A page's layout in `gallery/pages/`, and its music.
  struct PageInfo {
    const char* layout;
    const char* music;
  };
  static std::span<const PageInfo> Pages();

  int Page() const { return page_; }
  /// Shows the page with that number, wrapping around at both ends.
  void Show(int page);
  void Next() { Show(page_ + 1); }
  void Previous() { Show(page_ - 1); }
  /// Shows pages without arrows, animations and music from now on, for taking pictures.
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
