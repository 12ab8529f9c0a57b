#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace game {

/// Where a button at the sides of the home page leads. What is left out holds: it is there, and has no dot and no time.
struct HomeEntry {
  int form = 0;                       ///< the page that it opens
  std::function<void()> open;         ///< in place of just opening that page
  std::function<bool()> shows;        ///< whether it is there now
  std::function<bool()> isReady;      ///< something waits behind it: a red dot
  std::function<bool()> isNew;        ///< there is something new to look at: a word that says so, in place of the dot
  std::function<bool()> isPointedAt;  ///< an arrow shows where it is
  std::function<std::string()> icon;  ///< for one whose picture changes
  std::function<int64_t()> secondsLeft;
};

/// Each room hands in its own, by the name of the button in the layout of the home page:
///
///     HomeEntries::Fill("BtnLuckyWheelBtn", {.form = UIFormType::LuckyWheelDialog, .shows = IsLuckyWheelEntryShow});
///
/// A button that nobody has filled is not there.
namespace HomeEntries {

void Fill(std::string_view button, HomeEntry entry);
/// None for one that nobody has filled.
const HomeEntry* Find(std::string_view button);

}  // namespace HomeEntries
}  // namespace game
