#include "game/settings/SettingLanguageDialog.h"

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/OwnPart.h"
#include "game/core/LocalText.h"
#include "game/launch/Languages.h"
#include "game/settings/LanguageSwitch.h"
#include "game/ui/UIExtension.h"

namespace game {

void SettingLanguageDialog::OnCreated() {
  const auto all = Languages::All();
  const auto show = [&](int place, engine::SceneObject& row) {
    const SpokenLanguage& language = all[place];
    row.SetName(engine::ToText(place));
    for (const char* name : {"Text", "ChosenText"}) {
      engine::OwnPart<engine::Label>(row, name).SetText(LocalText(language.ownName));
    }
    engine::OwnPart<engine::Image>(row, "Chosen").Object().SetActive(&language == &Languages::Present());
    UIExtension::AddClickListener(engine::OwnPart<engine::Button>(row),
                                  [&language] { LanguageSwitch::Instance().To(language); });
  };
  UIExtension::ResumeChildren(static_cast<int>(all.size()), *ButtonItem, *Languages_, show);
}

}  // namespace game
