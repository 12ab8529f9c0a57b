/*
 * Takes the forms from the game's own table, so a new form with a registered class is tested
 * without a change here. One test opens and closes them one by one, one queues the exclusive ones,
 * and one repeats the opening with empty layouts. The last needs content it can damage, so its
 * fixture builds a folder of links to the real content and swaps single layouts in it.
 */
#include "engine/base/files/Files.h"
#include "engine/ui/layout/Binding.h"
#include "forms/FormsTest.h"
#include "framework/data/DataTableComponent.h"
#include "framework/forms/FormClasses.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/data/rows/StartRows.h"
#include "support/TempFolder.h"

namespace game {
namespace {

// Lists the clicks a layout names but no code has bound. Hidden parts count too, since they may
// appear later.
std::vector<std::string> DeadButtons(const UGuiForm& form) {
  std::vector<std::string> dead;
  for (const auto* click : form.Object().GetBelow<engine::LayoutClick>(engine::SceneObject::Hidden::Include)) {
    if (!click->Bound()) dead.push_back(click->Object().Name() + " calls " + click->Method());
  }
  return dead;
}

// Opens each form twice, because the second time it meets what the first has left behind.
TEST_F(FormsTest, EveryFormOpensAndClosesWithAllItsParts) {
  // Drops what was noted while the game started, so that it isn't blamed on the first form.
  complaints_.clear();
  for (const DRUIForm* form : GameEntry::DataTable().Table<DRUIForm>()->All()) {
    if (!framework::FormClasses::Instance().Has(form->AssetName)) continue;
    SCOPED_TRACE(form->AssetName);
    for (int time = 0; time < 2; ++time) {
      UIExtension::OpenWithSample(form->Id);
      hands_.Wait(0.5);
      UGuiForm* open = UIExtension::GetUIForm(form->Id);
      ASSERT_TRUE(open);
      EXPECT_THAT(DeadButtons(*open), testing::IsEmpty());
      open->Close();
      hands_.Wait(0.6);
      EXPECT_FALSE(UIExtension::HasUIForm(form->Id));
    }
    // Takes the complaints and leaves the list empty for the next form.
    EXPECT_THAT(std::exchange(complaints_, {}), testing::IsEmpty());
  }
  EXPECT_THAT(engine::MissingParts(), testing::IsEmpty());
}

// Forms that open by themselves wait for each other, so one that doesn't make way would keep all others out.
TEST_F(FormsTest, EveryExclusiveFormMakesWayForTheNextOne) {
  std::vector<const DRUIForm*> exclusive;
  for (const DRUIForm* form : GameEntry::DataTable().Table<DRUIForm>()->All()) {
    if (form->Mutex && framework::FormClasses::Instance().Has(form->AssetName)) exclusive.push_back(form);
  }
  // Opens them all without waiting in between, so that they have to queue. They must then appear
  // in the order of the table: if one stays or jumps the queue, the lookup of the next form fails.
  for (const DRUIForm* form : exclusive) UIExtension::OpenWithSample(form->Id);
  for (const DRUIForm* form : exclusive) {
    hands_.Wait(0.5);
    UGuiForm* open = UIExtension::GetUIForm(form->Id);
    ASSERT_TRUE(open) << form->AssetName;
    open->Close();
    hands_.Wait(0.6);
  }
}

// The game's content, in which a test can replace layouts by empty ones.
class EmptyLayoutsTest : public FormsTest {
 protected:
  // Linked has to be static, because it runs before the base class exists.
  EmptyLayoutsTest() : FormsTest(Linked()) {}

  void Empty(const std::string& layout) const {
    const std::string file = "layouts/" + layout + ".json";
    // The layout is a link to the real file. Without removing it first, the text could be written
    // through the link into the game's own content.
    std::filesystem::remove(Content() / file);
    engine::WritableFolder(Content()).Write(file, "{}");
  }

 private:
  static std::filesystem::path Content() { return engine::Files::Instance().Content().Full(""); }
  static const std::filesystem::path& Linked() {
    namespace fs = std::filesystem;
    static const TempFolder folder;
    // The folder lives as long as the program, so layouts emptied by an earlier test are cleared
    // away and linked again.
    fs::remove_all(folder.Path() / "layouts");
    fs::create_directory(folder.Path() / "layouts");
    for (const fs::path& from : {GameContent(), GameContent() / "layouts"}) {
      for (const fs::directory_entry& entry : fs::directory_iterator(from)) {
        const fs::path to = folder.Path() / entry.path().lexically_relative(GameContent());
        // In the first round this skips "layouts", which must stay a real folder so that single
        // files in it can be replaced. In a later test it also skips the links that are still
        // there.
        if (!fs::exists(to)) fs::create_symlink(entry.path(), to);
      }
    }
    return folder.Path();
  }
};

// A damaged layout may cost the player one screen, but never the game.
TEST_F(EmptyLayoutsTest, FormsWithEmptyLayoutsAreReportedAndClosable) {
  for (const DRUIForm* form : GameEntry::DataTable().Table<DRUIForm>()->All()) {
    if (!framework::FormClasses::Instance().Has(form->AssetName)) continue;
    SCOPED_TRACE(form->AssetName);
    Empty(form->AssetName);
    UIExtension::OpenWithSample(form->Id);
    hands_.Wait(0.5);
    UGuiForm* open = UIExtension::GetUIForm(form->Id);
    // A form may refuse to open without its parts; only one that does open has to close again.
    if (!open) continue;
    open->Close();
    hands_.Wait(0.6);
    EXPECT_FALSE(UIExtension::HasUIForm(form->Id));
  }
  // Proves that the empty layouts were really used and that their gaps were reported.
  EXPECT_GT(engine::MissingParts().size(), 50u);
}

}  // namespace
}  // namespace game
