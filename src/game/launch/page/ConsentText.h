#pragma once

#include "engine/ui/arrange/LineLayout.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/scenes/Site.h"

namespace game {

/// The rules that a player accepts with PLAY: a sentence of five pieces in two lines. Two of the pieces open the pages
/// that they name.
class ConsentText : public engine::Component {
  PARTS((engine::Row, policyTextContainer), (engine::Row, policyTextContainer_2), (engine::Label, policyText_1),
        (engine::Label, policyText_2), (engine::Label, policyText_3), (engine::Label, policyText_4),
        (engine::Label, policyText_5))
  CLICKS(OnPP, OnEULA)

 public:
  /// Writes the text in the current language.
  void Show();

  void OnCreated() override;
  void OnFrame(float seconds) override;

  void OnPP() { OnClickLink(Site::Address("/policy/index.html")); }
  void OnEULA() { OnClickLink(Site::Address("/policy/userLicense.html")); }
  /// Opens any address in the browser.
  static void OnClickLink(const std::string& link);

 private:
  void MoveToSecondLine(engine::Label& piece);
};

}  // namespace game
