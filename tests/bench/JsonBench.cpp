#include "bench/Bench.h"
#include "engine/base/text/Json.h"

namespace engine {
namespace {

struct Cell {
  FIELDS((std::string, Guid, "0f8fad5b-d9cb-469f-a165-70867728950e"), (int, itemType, 12), (int, itemLevel, 3),
         (bool, itemMoveable, true), (int64_t, itemCDStartTime, 1704067200), (float, rate, 0.35f),
         (std::vector<std::string>, items, "A1_01", "A2_02"), ((OrderedMap<std::string, int>), costEnergy, {"1", 5}))
};

// About 200 KB, which is larger than the profile of a player who has everything.
struct Profile {
  FIELDS((std::vector<Cell>, cells, std::vector<Cell>(1000)))
};

const BenchGroup json("json", [] {
  Profile profile;
  std::string text;
  Print({"a saved game of 200 KB: writing it", BestOfNine([&] { text = ToJson(profile); }), "ms", 2});
  Print({"a saved game of 200 KB: reading it", BestOfNine([&] { FromJson(text, profile); }), "ms"});
});

}  // namespace
}  // namespace engine
