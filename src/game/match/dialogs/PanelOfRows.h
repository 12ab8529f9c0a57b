#pragma once

#include <initializer_list>
#include <utility>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace game {

/// The paper of a dialog whose rows are not always all there: it is as high as what it has.
class PanelOfRows : public engine::Component {
 public:
  void OnCreated() override { fullHeight_ = Object().Place().Height(); }

  /// Those that are not named always show.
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
