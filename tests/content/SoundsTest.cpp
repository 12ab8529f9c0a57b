#include "content/BuiltContent.h"

namespace game {
namespace {

// The content builder only warns of these faults, so that a sound that is a little too loud stops nobody from playing.
TEST(Sounds, MeasureAsTheyShould) {
  const engine::Json sounds = ReadBuiltJson("sounds.json");
  for (const auto& [id, faults] : sounds.items()) EXPECT_EQ(faults, "");
}

}  // namespace
}  // namespace game
