#include "game/settings/SettingLanguageDialog.h"

#include <string>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/settings/LanguageSwitch.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

// Writes the language's own name in its own letters, whatever language is in use.
void Write(const GameLanguage& language, engine::Label& label) {
  engine::TextStyle style = label.Style();
  style.font = style.font.substr(0, style.font.find('@')) + '@' + language.letters;  // rows are copies of the first one
  label.Object().Add<engine::Label>(LocalText(language.ownName), style);
  label.Remove();
}

}  // namespace

void SettingLanguageDialog::OnCreated() {
  const auto all = Languages::All();
  const auto show = [&](int index, engine::SceneObject& row) {
    const GameLanguage& language = all[index];
    row.SetName(engine::ToText(index));
    for (const char* name : {"Text", "ChosenText"}) Write(language, engine::RequirePart<engine::Label>(row, name));
    UIExtension::AddClickListener(engine::RequirePart<engine::Button>(row), [this, &language] {
      SelectButton(language);
      LanguageSwitch::Instance().SwitchLanguage(language);
    });
  };
  UIExtension::ResumeChildren(static_cast<int>(all.size()), *ButtonItem, *Languages_, show);
  LanguageSwitch::Instance().Failed.Add(engine::On<&SettingLanguageDialog::MarkCurrent>(this));
}

void SettingLanguageDialog::SelectButton(const GameLanguage& chosen) {
  const auto all = Languages::All();
  for (size_t i = 0; i < all.size(); ++i) {
    engine::SceneObject& row = Languages_->Child(static_cast<int>(i));
    engine::RequirePart<engine::Image>(row, "Chosen").Object().SetActive(&all[i] == &chosen);
  }
}

}  // namespace game
