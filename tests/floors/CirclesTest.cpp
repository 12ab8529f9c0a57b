/*
 * Reads the quoted includes of the source tree into a graph of units and fails when more than
 * kLargestCircle units include each other in a circle. ReadUnits builds the graph; the constructor
 * of Circles does the whole search, so Largest only hands out the result. The search is Tarjan's
 * algorithm for strongly connected components. A second test runs it on a small graph written by
 * hand.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "support/Folders.h"

namespace fs = std::filesystem;

namespace {

constexpr size_t kLargestCircle = 20;

// Maps each unit, a header with its source, to the units it includes.
using Units = std::map<std::string, std::set<std::string>>;

// Cuts at the last dot, so a/B.h and a/B.cpp both become a/B. In the rest of an include line the
// closing quote follows that dot and goes with it.
std::string UnitOf(const std::string& file) {
  return file.substr(0, file.rfind('.'));
}

Units ReadUnits(const fs::path& root) {
  Units units;
  const std::string directive = "#include \"";
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(root)) {
    if (!entry.is_regular_file()) continue;
    // The header and the source of a unit add to the same set. A source that includes its own
    // header makes the unit include itself, which the search tolerates.
    std::set<std::string>& included = units[UnitOf(entry.path().lexically_relative(root))];
    std::ifstream source(entry.path());
    for (std::string line; std::getline(source, line);) {
      if (line.starts_with(directive)) included.insert(UnitOf(line.substr(directive.size())));
    }
  }
  return units;
}

// Finds units that include each other in a circle, and so can only be understood together.
class Circles {
 public:
  explicit Circles(const Units& units) : units_(units) {
    for (const auto& [unit, included] : units) {
      if (!seen_.contains(unit)) Visit(unit);
    }
  }
  const std::vector<std::string>& Largest() const { return largest_; }

 private:
  struct Place {
    size_t number, lowest;
    bool open = true;
  };

  // Gives units numbers in the order of discovery and lowers `lowest` to the smallest number of an
  // open unit it gets back to. If it stays the unit's own number, the unit is the first of its
  // circle, and everything after it on path_ belongs to that circle. The reference stays valid
  // while the recursion adds places, because a std::map doesn't move its entries.
  Place& Visit(const std::string& unit) {
    Place& place = seen_.emplace(unit, Place{seen_.size(), seen_.size()}).first->second;
    path_.push_back(unit);
    for (const std::string& next : units_.at(unit)) {
      if (!units_.contains(next)) continue;
      const auto seen = seen_.find(next);
      if (seen == seen_.end()) {
        place.lowest = std::min(place.lowest, Visit(next).lowest);
      } else if (seen->second.open) {
        place.lowest = std::min(place.lowest, seen->second.number);
      }
    }
    if (place.lowest == place.number) Close(unit);
    return place;
  }

  void Close(const std::string& first) {
    const auto begin = std::find(path_.begin(), path_.end(), first);
    std::vector<std::string> circle(begin, path_.end());
    path_.erase(begin, path_.end());
    for (const std::string& unit : circle) seen_.at(unit).open = false;
    // Of circles of equal size the first one found stays. The move comes last because the loop
    // above still needs the names.
    if (circle.size() > largest_.size()) largest_ = std::move(circle);
  }

  const Units& units_;
  std::map<std::string, Place> seen_;
  std::vector<std::string> path_, largest_;
};

TEST(Floors, IncludeCyclesStaySmall) {
  const Units units = ReadUnits(SourceFolder() / "src");
  ASSERT_FALSE(units.empty());
  const std::vector<std::string> circle = Circles(units).Largest();
  EXPECT_LE(circle.size(), kLargestCircle) << "each of these includes all others:\n" << testing::PrintToString(circle);
}

TEST(Floors, FindsIncludeCycles) {
  // The numbers are a 0, b 1, c 2, d 3, e 4. First d and e close as a circle of two, then c gets
  // back to a, and a closes with three. When f comes, a is closed, so f stays alone; "missing" is
  // no unit and is skipped.
  const Units units = {
      {"a", {"b", "missing"}}, {"b", {"c"}}, {"c", {"a", "d"}}, {"d", {"e"}}, {"e", {"d"}}, {"f", {"a"}}};
  EXPECT_EQ(Circles(units).Largest(), (std::vector<std::string>{"a", "b", "c"}));
}

}  // namespace
