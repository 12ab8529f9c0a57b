#include "game/dressup/effects/AnimationEvents.h"

#include <vector>

#include "engine/base/values/Contains.h"

namespace game {
namespace {

using E = DressEffect;
using Names = std::vector<std::string_view>;

struct Row {
  E effect;
  DressSpot spot;
  Names starts, ends;
};
const std::vector<Row> kRows = {
    {E::Spray,
     DressSpot::Centre,
     {"spray", "Freddie-task7-03SunblockStart", "Rachel-Task7-01ApplySunscreenSprayStart"},
     {"Freddie-task7-03SunblockEnd", "Rachel-Task7-01ApplySunscreenSprayEnd"}},
    {E::Dye,
     DressSpot::Hair,
     {"dyestart", "Task1-07DyeHairStart", "Take05_DyeHairStart"},
     {"dyeend", "Task1-07DyeHairEnd", "Take05_DyeHairEnd"}},
    {E::Perfume,
     DressSpot::Neck,
     {"perfume", "Freddie-task6-08PerfumeStart", "Task5-03SprayPerfumeStart", "Task1-08SprayPerfumeStart",
      "Rachel-Task3-07ApplyMakeupFixerStart", "Rachel-Task6-03WearPerfumeStart"},
     {"Task5-03SprayPerfumeEnd", "Task1-08SprayPerfumeEnd", "Rachel-Task3-07ApplyMakeupFixerEnd",
      "Rachel-Task6-03WearPerfumeEnd"}},
    {E::Trim,
     DressSpot::Face,
     {"trim", "body hair", "task1-03start", "wiley-task2-03BeardStart"},
     {"wiley-task2-03BeardEnd"}},
    {E::Wash,
     DressSpot::Face,
     {"Freddie-task6-05WashStart", "Task3-01WashFaceStart", "Task6-01WashFaceStart"},
     {"Task3-01WashFaceEnd", "Task6-01WashFaceEnd"}},
    {E::WashHair, DressSpot::Hair, {"Freddie-task6-04SprayStart"}, {}},
    {E::Iron, DressSpot::Centre, {"Task3-03IronDressStart"}, {"Task3-03IronDressEnd"}},
    {E::Steam,
     DressSpot::Face,
     {"Task1-02ApplyMoisturizingSprayStart", "task1_FacialSpa10-5Start"},
     {"Task1-02ApplyMoisturizingSprayEnd", "task1_FacialSpa10-5EEnd"}},
};

}  // namespace

AnimationEvent AnimationEvent::Find(std::string_view name) {
  for (const Row& row : kRows) {
    for (const Names* names : {&row.starts, &row.ends}) {
      if (engine::Contains(*names, name)) {
        return {row.effect, row.spot, names == &row.starts};
      }
    }
  }
  return {};
}

}  // namespace game
