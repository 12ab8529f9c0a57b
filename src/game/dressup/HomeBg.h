#pragma once

#include "engine/base/values/Value.h"
#include "engine/scene/Component.h"

namespace game {

/// The room behind whoever is dressed: that of the chapter or, in the wardrobe, the person's own.
class HomeBg : public engine::Component {
 public:
  void OnFirstFrame() override;
  void OnDestroyed() override;

 private:
  void ChangeWardrobe(engine::Args&);
};

}  // namespace game
