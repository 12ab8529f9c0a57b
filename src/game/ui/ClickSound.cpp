#include "game/ui/ClickSound.h"

#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/Binding.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

// A component, so that copies of a row have the sound, too. It is heard even if the click destroys the button.
class ClickSound : public engine::Component {
 public:
  void OnCreated() override { Object().Get<engine::Button>()->AddClick(UIExtension::PlayClickSound); }
};

}  // namespace

void AddClickSounds(engine::SceneObject& screen) {
  for (const engine::LayoutClick* click : screen.GetBelow<engine::LayoutClick>(engine::SceneObject::Hidden::Include)) {
    click->Object().Add<ClickSound>();
  }
}

}  // namespace game
