#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Block.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "engine/ui/layout/LayoutBuilder.h"
#include "engine/ui/layout/reading/LayoutReader.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

std::vector<std::string> heard;

class Row : public Component {
 public:
  PARTS((Label, text), (Button, buy_))
  CLICKS(Buy)
  void Buy() { heard.push_back("buy " + text->Text()); }
};

class Dialog : public Component {
 public:
  PARTS((engine::Button, closeBtn), (Row, row), (Several<Block>, stars), (Optional<Label>, badge), (Label, lost),
        (Several<Label>, gone))
  FIELDS((int, Limit, 3))
  void OnCreated() override { heard.push_back("created with " + row->text->Text()); }
};

class ShopDialog : public Dialog {
 public:
  PARTS((SceneObject, panel))
  CLICKS(OnClose, Choose)
  void OnClose() { heard.push_back("close"); }
  void Choose(int number) { heard.push_back("choose " + std::to_string(number)); }
};

class BindingTest : public testing::Test {
 protected:
  BindingTest() { heard.clear(); }
  ~BindingTest() override {
    World::Instance().End();
    EndRun();
  }

  static std::unique_ptr<SceneObject> MakeObject() {
    LayoutReader reader({[](std::string_view) { return std::nullopt; }, [](std::string_view) { return nullptr; }});
    const Element page = reader.Read("shop.json", R"({"values": {"Limit": 7}, "parts": [
      {"name": "Panel", "x": 0, "y": 0, "w": 100, "h": 100, "parts": [
        {"name": "CloseBtn", "w": 10, "h": 10, "colour": "#000000", "click": "OnClose"},
        {"name": "Third", "w": 10, "h": 10, "click": "Choose 3"},
        {"name": "Stars", "parts": [{"name": "A", "colour": "#000000"}, {"name": "B", "colour": "#000000"}]},
        {"name": "Row", "parts": [
          {"name": "Text", "text": "tea"},
          {"name": "Buy", "colour": "#000000", "click": "Buy"}]}]}]})");
    EXPECT_TRUE(reader.Mistakes().empty());
    return LayoutBuilder(Samples::Leave).Build(page, LayoutReader::kPage);
  }

  SceneObject& stage_ = World::Instance().AddScene("Stage");
};

TEST_F(BindingTest, PartsAndValuesAreBoundOnCreation) {
  auto object = MakeObject();
  auto& shop = Binder::Add<ShopDialog>(*object);
  EXPECT_THAT(heard, ElementsAre());
  stage_.Adopt(std::move(object));
  EXPECT_THAT(heard, ElementsAre("created with tea"));
  EXPECT_EQ(shop.closeBtn->Object().Name(), "CloseBtn");
  EXPECT_EQ(shop.panel->Name(), "Panel");
  EXPECT_EQ(shop.stars.size(), 2u);
  EXPECT_EQ(shop.Limit, 7);
}

TEST_F(BindingTest, MissingPartsAreReportedOnceAndReplaced) {
  for (int i = 0; i < 2; ++i) {
    auto object = MakeObject();
    auto& shop = Binder::Add<ShopDialog>(*object);
    shop.lost->SetText("nobody sees it");
    shop.gone.front()->SetText("nor this");
    EXPECT_FALSE(shop.badge);
    stage_.Adopt(std::move(object));
  }
  EXPECT_THAT(MissingParts(), ElementsAre(HasSubstr("no part \"gone\""), HasSubstr("no part \"lost\"")));
}

TEST_F(BindingTest, ClicksReachTheirMethodsEvenInCopies) {
  auto object = MakeObject();
  auto& shop = Binder::Add<ShopDialog>(*object);
  stage_.Adopt(std::move(object));
  SceneObject& copy = shop.row->Object().CopyTo(*shop.panel);
  copy.Get<Row>()->text->SetText("cake");
  heard.clear();
  shop.closeBtn->Click();
  shop.Object().FindInChildren("Third")->Get<Button>()->Click();
  shop.row->buy_->Click();
  copy.Get<Row>()->buy_->Click();
  EXPECT_THAT(heard, ElementsAre("close", "choose 3", "buy tea", "buy cake"));
}

}  // namespace
}  // namespace engine
