#include "board/BoardTest.h"
#include "game/merge/screens/tips/RareDrop.h"

namespace game {
namespace {

class RareDropTest : public BoardTest {
 protected:
  // Returns the text over an item that the box has given. `shown` is the level at which it was drawn, or 0 for its
  // own.
  static std::string Words(const MergeItemStatusModel& box, const std::string& id, int shown = 0) {
    const ItemRecord item = New(id);
    if (shown > 0) item->ShowLevel = shown;
    const char* text = RareDropText(box, *item, false);
    return text ? text : "";
  }
};

TEST_F(RareDropTest, AnnouncesOnlyTheRarestDrops) {
  constexpr int kTreasures = MergeItemType::TreasureBox;
  Box("A1_01").CreatedItems = "A2_01,A2_02,A2_03,A2_04";
  Box("A1_01").CreatedItemsWeight = {50, 30, 15, 5};
  Box("A1_02").CreatedItems = "A2_02,A2_01,A3_01,A3_02";
  Box("A1_02").CreatedItemsWeight = {10, 40, 4, 1};
  AddChain("O1", kTreasures, 1, {});
  AddBox({.ConfigId = "O1_01", .CreatedItemsWeight = {30, 5, 10}});
  Begin();
  const ItemRecord many = New("A1_01"), few = New("A1_02"), treasure = New("O1_01");
  treasure->treasureItems = {"A2_01", "A2_02", "A2_03"};
  const struct {
    const ItemRecord& box;
    const char* item;
    int shown;
    const char* words;
  } kCases[] = {
      {many, "A2_04", 0, "50201"},     {many, "A2_03", 0, "50200"},     {many, "A2_02", 0, ""},
      {many, "A2_04", 2, ""},  // drawn at too low a level for that
      {few, "A2_02", 0, "50200"},      {few, "A2_01", 0, ""},           {few, "A3_02", 0, "50201"},
      {few, "A3_01", 0, "50200"},      {few, "A2_05", 0, ""},  // not from this box
      {treasure, "A2_02", 0, "50201"}, {treasure, "A2_03", 0, "50200"}, {treasure, "A2_01", 0, ""},
  };
  for (const auto& [box, item, shown, words] : kCases) {
    EXPECT_EQ(Words(*box, item, shown), words) << ItemConfig::GetMergeItemStringId(*box) << " gave " << item;
  }
  const ItemRecord grey = NewGrey("A2_04");
  EXPECT_EQ(RareDropText(*many, *grey, false), nullptr);
}

}  // namespace
}  // namespace game
