#pragma once

/// The sounds that all screens share, by their numbers in content/sound/sounds.
namespace game::UiSounds {
enum Sound : int {
  Page = 2003,    ///< another page, tab or line
  Done = 2004,    ///< something is finished, or a flying picture has arrived
  Choose = 2005,  ///< a choice that can still be changed
  Click = 2017,
  DialogOpen = 2018,
  Reward = 2034,  ///< something was bought or won
  Away = 2036,    ///< a letter or a picture flies to where it is kept
  Panel = 2076,   ///< a panel or a hint appears
  DialogClose = 2077,
  Kept = 2082,  ///< it has arrived there
};
}  // namespace game::UiSounds
