#pragma once

#include <functional>

#include "engine/ui/PointerHandlers.h"
#include "engine/ui/layout/Binding.h"
#include "framework/resources/Asset.h"

namespace game {

/// Plays a story in its scene. Until the player of stories is built there are none to load, and it shows the lines that
/// the scene's layout has, one a tap.
class StoryManager : public engine::Component, public engine::ClickHandler {
  PARTS((engine::Several<engine::SceneObject>, lines))

 public:
  /// By its path below the art's folder. `done` comes in a later step, with none when there is no such story.
  static void Load(const std::string& path, std::function<void(const framework::AssetRef&)> done);

  /// `end` is called once, when the story is over; at once when there is none.
  void Play(const framework::AssetRef& story, std::function<void()> end);

  void OnPointerClick(const engine::Pointer& pointer) override;

 private:
  void ShowLine(size_t line);

  std::function<void()> end_;
  size_t line_ = 0;
};

}  // namespace game
