#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

struct ChapterFinishSkinCellData {
  enum ChapterGiftype { Coin, Energy, Skin };

  ChapterGiftype itemType = Coin;
  std::string icon;     ///< the picture of a look
  std::string content;  ///< the amount of anything else
};

/// One gift at the end of a chapter: a look, coins, or time with free lives.
class ChapterFinishSkinCell : public engine::Component {
  PARTS((engine::Image, ContenImage), (engine::Label, Txt), (engine::SceneObject, LightRay),
        (engine::SceneObject, CellRTOut), (engine::SceneObject, CellRTImg))

 public:
  /// `size` is the number of gifts. If there are four or more, the cells are smaller.
  void RefreshUI(const ChapterFinishSkinCellData& data, int size);

  ChapterFinishSkinCellData::ChapterGiftype Type() const { return type_; }
  const engine::Image& Picture() const { return *ContenImage; }

 private:
  ChapterFinishSkinCellData::ChapterGiftype type_ = ChapterFinishSkinCellData::Coin;
};

}  // namespace game
