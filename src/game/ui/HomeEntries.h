#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace game {

/// A button at the side of the home page. By default it is visible, and has no red dot and no countdown.
struct HomeEntry {
  int form = 0;                       ///< the page that the button opens
  std::function<void()> open;         ///< called instead of opening `form`
  std::function<bool()> shows;        ///< whether the button is visible
  std::function<bool()> isReady;      ///< shows a red dot: something is waiting there
  std::function<bool()> isNew;        ///< shows a label for something new, unless there is a red dot
  std::function<bool()> isPointedAt;  ///< shows an arrow that points at the button
  std::function<std::string()> icon;  ///< for buttons whose picture changes
  std::function<int64_t()> secondsLeft;
  std::string (*format)(int64_t seconds) = nullptr;  ///< how that time is written, if not as "5h 10m"
};

/// Each room registers its entries by the button's name in the layout of the home page:
///
///     HomeEntries::Register("PiggyBankEntry", {.form = UIFormType::PiggyBankDialog, .shows = HasPiggyBank});
///
/// Buttons without an entry stay hidden.
namespace HomeEntries {

void Register(std::string_view button, HomeEntry entry);
/// Returns nullptr for a button without an entry.
const HomeEntry* Find(std::string_view button);

}  // namespace HomeEntries
}  // namespace game
