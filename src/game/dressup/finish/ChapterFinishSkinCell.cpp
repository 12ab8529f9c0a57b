/*
 * Fills one gift cell: a look shows just its picture, while coins and free lives show a fixed icon
 * with a text and a ray of light.
 */
#include "game/dressup/finish/ChapterFinishSkinCell.h"

namespace game {

void ChapterFinishSkinCell::RefreshUI(const ChapterFinishSkinCellData& data, int size) {
  constexpr int kMany = 4;
  type_ = data.itemType;
  const bool isSkin = data.itemType == ChapterFinishSkinCellData::Skin;
  ContenImage->SetPicture(isSkin ? data.icon : data.itemType == ChapterFinishSkinCellData::Coin ? "coin" : "life");
  Txt->Object().SetActive(!isSkin);
  LightRay->SetActive(!isSkin);
  Txt->SetText(data.content);

  // Three gifts get letters of 24 and sides of 100, four get 18 and 60.
  const struct {
    float letters, side, below;
  } look = size < kMany ? decltype(look){24, 100, -70} : decltype(look){18, 60, -40};
  Txt->SetSize(look.letters);
  Txt->Object().Place().SetAnchored({0, look.below});
  for (engine::SceneObject* frame : {CellRTOut.Get(), CellRTImg.Get()}) frame->Place().SetSize({look.side, look.side});
}

}  // namespace game
