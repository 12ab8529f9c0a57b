#include "collection/CollectionTest.h"
#include "game/merge/collection/book/CollectionUI.h"

namespace game {
namespace {

class BookTest : public CollectionTest {
 protected:
  void OpenBook(engine::Value tab = {}) {
    UIExtension::OpenUIForm<CollectionUI>(std::move(tab));
    hands_.Wait(0.5);
  }
  static std::vector<std::string> Texts(const char* name) {
    std::vector<std::string> texts;
    for (const engine::VisibleObject& text : engine::FindVisible(name))
      texts.push_back(text.object->Get<engine::Label>()->Text());
    return texts;
  }
};

TEST_F(BookTest, AGiftPaysOnceAndRevealsItsItem) {
  for (const char* met : {"A1_01", "A2_01", "A2_02"}) Discoveries().SetMergeCollItemState(met, State::Gift);
  Discoveries().SetMergeCollItemState("A2_01", State::Unlock);
  OpenBook();
  EXPECT_THAT(Texts("Sum"), testing::ElementsAre("1/8", "2/15", "0/8"));
  EXPECT_EQ(Count("Known"), 1u);
  EXPECT_EQ(Count("redPoint"), 1u);

  const int gems = Gems();
  for (const char* gift : {"Gift[0]", "Gift[0]", "Gift[1]"}) hands_.Tap(gift);
  EXPECT_EQ(Gems(), gems + 2) << "a second tap on a gift pays nothing";
  EXPECT_EQ(Discoveries().GetCollItemState("A1_01"), State::Unlock);
  hands_.Tap("Known[0]");
  hands_.Wait(1.5);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::CollectionInfoDialog)) << "that tap was still meant for the gift";
  EXPECT_EQ(Count("Known"), 3u);
  EXPECT_EQ(Count("Gift"), 0u);
  EXPECT_EQ(Count("redPoint"), 0u);

  hands_.Tap("Known[0]");
  hands_.Wait(0.5);
  EXPECT_EQ(TextOf("Level"), "Level 1");
  EXPECT_EQ(Count("Pointer"), 1u);
}

TEST_F(BookTest, EachTabOpensItsPage) {
  OpenBook(16);
  EXPECT_EQ(TextOf("Title"), "The Picnic") << "there is no such tab";
  Close();
  OpenBook(3);
  EXPECT_EQ(TextOf("Title"), "Clothes");
  const auto place = [] { return engine::FindVisible("TopItem")[2].box.x; };  // after the end of a tab and the open one
  const float before = place();
  hands_.Tap("TopItem[2]");
  EXPECT_EQ(TextOf("Title"), "Wool");
  hands_.Wait(0.5);
  EXPECT_EQ(place(), before) << "a visible tab must not move when tapped";
  EXPECT_EQ(Book().PageList().size(), 16u) << "the page of the side stories is hidden";
  EXPECT_EQ(Book().GetAreaSum(16), 3) << "the wrapping press is not listed";
}

TEST_F(BookTest, AGuideFindsTheFirstGift) {
  OpenBook();
  CollectionUI& book = *UIExtension::GetUIForm<CollectionUI>();
  EXPECT_EQ(book.GetGuideTarget(), nullptr);
  for (const char* met : {"BRB1_01", "W2_05", "A1_01"}) Discoveries().SetMergeCollItemState(met, State::Gift);
  engine::SceneObject* target = book.GetGuideTarget();
  hands_.Step();
  ASSERT_EQ(Count("Gift"), 1u);
  EXPECT_EQ(engine::FindVisible("Gift").front().object->Parent(), target);
  EXPECT_EQ(TextOf("Title"), "Wool");
}

}  // namespace
}  // namespace game
