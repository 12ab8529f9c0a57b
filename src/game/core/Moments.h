#pragma once

#include <string_view>
#include <unordered_map>

#include "engine/base/run/PerRun.h"

namespace game {

/// The fixed moments of the game, in which its rooms do something.
enum class Moment {
  // On the way to the first scene

  LaunchPage,  ///< It is on its way. Nobody waits for what is asked of the net here.
  FullBar,     ///< The launch page has read the first files.
  Agreed,      ///< The launch page goes.
  Tables,      ///< All of them are there. The saved game is loaded here.
  FirstScene,  ///< It comes next.

  // Scenes

  HomeEntered,
  HomeWithTaskGift,  ///< The way home came from a task that gives something.
  HomeWithChapters,  ///< It came from a chapter, new or read again.
  HomeWithLetters,   ///< It came from a side story.
  HomeFromStory,     ///< The player has also seen which chapter comes next.
  HomeGreets,        ///< The home page stands: what may come up by itself.
  HomeLooksAround,   ///< The same after each task, story and visit to the counter.
  HomeAfterTask,     ///< A paid task was shown there, and its chapter goes on.
  CounterEntered,
  CounterUncovered,  ///< The curtain is up.
  CounterLeft,

  // Stories

  FirstStoryOver,
  ChapterOver,
  HomeAgain,
  SideStoryOver,
  HomeFromSideStory,  ///< The curtain is up.
};

/// What happens at each of them stands in one list, Moments.cpp: the order matters. The rooms hand in the actions:
///
///     Moments::Instance().Fill("CDManager::Init", [] { CDManager::Instance().Init(); });
class Moments : public engine::Singleton<Moments> {
 public:
  /// Throws for a name that no moment has.
  void Fill(std::string_view name, void (*action)());
  /// In their order. What one throws is logged, and the next goes on.
  void Run(Moment moment) const;

 private:
  friend class Singleton<Moments>;
  Moments();
  ~Moments() = default;
  std::unordered_map<std::string_view, void (*)()> actions_;
};

}  // namespace game
