#include "engine/ui/layout/Binding.h"
#include "forms/FormsTest.h"
#include "framework/data/DataTableComponent.h"
#include "framework/forms/FormClasses.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/data/rows/StartRows.h"
#include "game/gallery/TryForm.h"

namespace game {
namespace {

std::vector<std::string> DeadButtons(const UGuiForm& form) {
  std::vector<std::string> dead;
  for (const auto* click : form.Object().GetBelow<engine::LayoutClick>(engine::SceneObject::Hidden::Include)) {
    if (!click->Bound()) dead.push_back(click->Object().Name() + " calls " + click->Method());
  }
  return dead;
}

/// Twice, for the second time finds what the first has left.
TEST_F(FormsTest, EveryFormOpensAndClosesWithAllItsParts) {
  complaints_.clear();
  for (const DRUIForm* form : GameEntry::DataTable().Table<DRUIForm>()->All()) {
    if (!framework::FormClasses::Instance().Has(form->AssetName)) continue;
    SCOPED_TRACE(form->AssetName);
    for (int time = 0; time < 2; ++time) {
      OpenWithSample(*form);
      hands_.Wait(0.5);
      UGuiForm* open = UIExtension::GetUIForm(form->Id);
      ASSERT_TRUE(open);
      EXPECT_THAT(DeadButtons(*open), testing::IsEmpty());
      open->Close();
      hands_.Wait(0.6);
      EXPECT_FALSE(UIExtension::HasUIForm(form->Id));
    }
    EXPECT_THAT(std::exchange(complaints_, {}), testing::IsEmpty());
  }
  EXPECT_THAT(engine::MissingParts(), testing::IsEmpty());
}

}  // namespace
}  // namespace game
