#include "game/match/dialogs/NeedCell.h"

#include "game/ui/UIExtension.h"

namespace game {

void NeedCell::ShowAll(const std::vector<LevelNeed>& needs, engine::SceneObject& list) {
  if (list.ChildCount() == 0) return;
  UIExtension::ResumeChildren(static_cast<int>(needs.size()), list.Child(0), list,
                              [&](int index, engine::SceneObject& row) {
                                const auto* cell = row.Get<NeedCell>();
                                cell->Icon->SetPicture(needs[index].picture);
                                cell->Left->SetText(engine::ToText(needs[index].count));
                              });
}

}  // namespace game
