#include <algorithm>

#include "content/BuiltContent.h"
#include "game/data/rows/DressRows.h"

namespace game {
namespace {

TEST(Clothes, CoatsWithSleevesHideTheSleevesBeneath) {
  const engine::Json skins = ReadBuiltJson("persons.json").at("skins");
  for (const auto& [name, skin] : skins.items()) {
    if (!name.starts_with("coat/") || !skin.at("pictures").contains("front-coat-sleeve")) continue;
    const auto hidden = skin.value("hides", std::vector<std::string>());
    for (const char* sleeve :
         {"back-sleeve", "back-short-sleeve", "back-cuff", "front-sleeve", "front-short-sleeve", "front-cuff"}) {
      EXPECT_NE(std::find(hidden.begin(), hidden.end(), sleeve), hidden.end())
          << name << " shows the " << sleeve << " of what is worn under it";
    }
  }
}

// Doesn't count the rewards of the step itself, because they are no reward if the player has to buy them first.
TEST(Clothes, EveryCharmRewardCanBeReached) {
  std::map<int, int> most;
  for (const DRWardrobe* item : Built<DRWardrobe>().All()) {
    if (item->Show != 1) continue;
    most[item->CharacterID] += item->Charm;
    most[0] += item->Charm;
  }
  for (const DRCharmReward* reward : Built<DRCharmReward>().All()) {
    int own = 0;
    for (const int item : reward->Skin) own += Built<DRWardrobe>().Get(item)->Charm;
    EXPECT_LE(reward->Charm, most[reward->Type] - own) << "nobody gets as far as row " << reward->Id;
  }
}

TEST(Clothes, CharmRewardsGiveTheItemTheyShow) {
  for (const DRCharmReward* reward : Built<DRCharmReward>().All()) {
    for (const int id : reward->Skin) {
      const DRWardrobe* item = Built<DRWardrobe>().Get(id);
      ASSERT_TRUE(item) << reward->Id;
      EXPECT_EQ(item->SpriteName, reward->SpriteName) << reward->Id;
      EXPECT_TRUE(reward->Type == 0 || reward->Type == item->CharacterID) << reward->Id;
    }
  }
}

}  // namespace
}  // namespace game
