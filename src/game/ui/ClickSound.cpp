#include "game/ui/ClickSound.h"

#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/Binding.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

/// Copies of a row click like their template.
class ClickSound : public engine::Component {
 public:
  void OnCreated() override { Object().Get<engine::Button>()->AddClick(engine::On<&ClickSound::Play>(this)); }

 private:
  void Play() { UIExtension::PlayClickSound(); }
};

}  // namespace

void SoundClicks(engine::SceneObject& screen) {
  for (const engine::LayoutClick* click : screen.GetBelow<engine::LayoutClick>(engine::SceneObject::Hidden::Include)) {
    click->Object().Add<ClickSound>();
  }
}

}  // namespace game
