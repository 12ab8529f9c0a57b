#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

struct ChapterFinishSkinCellData {
  enum ChapterGiftype { Coin, Energy, Skin };

  ChapterGiftype itemType = Coin;
  std::string icon;     ///< of a look
  std::string content;  ///< how much of anything else
};

/// What the end of a chapter brings: a look, coins, or time with free lives.
class ChapterFinishSkinCell : public engine::Component {
  PARTS((engine::Image, ContenImage), (engine::Label, Txt), (engine::SceneObject, LightRay),
        (engine::SceneObject, CellRTOut), (engine::SceneObject, CellRTImg))

 public:
  /// Beside three and more others it is smaller.
  void RefreshUI(const ChapterFinishSkinCellData& data, int size);
};

}  // namespace game
