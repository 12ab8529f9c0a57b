/*
 * Makes the stars work as a rating: a click lights that star and those before it and puts out the
 * rest.
 */
#include "game/settings/EvaluateDialog.h"

#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/ui/UIExtension.h"

namespace game {

void EvaluateDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  for (size_t i = 0; i < Stars.size(); ++i) {
    // Captures a copy of `i`: the third star, with i = 2, calls Light(3), which lights 0, 1 and 2.
    UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Stars[i]->Object()), [=, this] { Light(i + 1); });
  }
}

void EvaluateDialog::Light(size_t count) {
  for (size_t i = 0; i < Stars.size(); ++i) Stars[i]->Light(i < count);
}

}  // namespace game
