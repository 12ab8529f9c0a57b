#include "core/GameTest.h"
#include "data/Damage.h"
#include "support/Folders.h"

namespace game {
namespace {

class DamageTest : public GameTest {};

// Only a sample: `./test --damage` reads 200,000 files.
TEST_F(DamageTest, DamagedFilesAreRejectedOrGiveCompleteData) {
  const DamageReport report = ReadDamagedFiles(GameContent(), 400, 1);
  EXPECT_THAT(report.wrong, testing::IsEmpty());
  EXPECT_GT(report.good, 40);
  EXPECT_GT(report.refused, 40);
}

}  // namespace
}  // namespace game
