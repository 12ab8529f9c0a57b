#pragma once

#include <initializer_list>
#include <utility>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// The panel of a dialog in which some rows may be hidden. Its height fits the visible ones.
class PanelOfRows : public engine::Component {
 public:
  void OnCreated() override { fullHeight_ = Object().Place().Height(); }

  /// Shows or hides the given rows. All others are always visible.
  void Show(std::initializer_list<std::pair<engine::SceneObject*, bool>> rows) {
    constexpr float kGap = 10;
    float height = fullHeight_;
    for (const auto& [row, shows] : rows) {
      row->SetActive(shows);
      if (!shows) height -= row->Place().Height() + kGap;
    }
    Object().Place().SetHeight(height);
  }

 private:
  float fullHeight_ = 0;
};

}  // namespace game
