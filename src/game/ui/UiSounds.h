#pragma once

/// The sounds that all screens share, by their numbers in content/sound/sounds.
namespace game::UiSounds {
enum Sound : int {
  Page = 2003,    ///< another page, tab or line
  Done = 2004,    ///< something is finished
  Choose = 2005,  ///< a choice that can still be changed
  Click = 2017,
  DialogOpen = 2018,
  Reward = 2034,  ///< something was bought or won
  Panel = 2076,   ///< a panel or a hint appears
  DialogClose = 2077
};
}  // namespace game::UiSounds
