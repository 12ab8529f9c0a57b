#pragma once

#include <string_view>
#include <unordered_map>

#include "engine/base/run/PerRun.h"

namespace game {

/// Fixed moments of the game at which rooms can run actions.
enum class Moment {
  // On the way to the first scene

  LaunchPage,     ///< The launch page is opening. The start doesn't wait for web requests made here.
  LaunchBarFull,  ///< A new player's launch page has filled its progress bar.
  TermsAccepted,  ///< The player has accepted the terms, now or in an earlier run.
  Tables,         ///< All tables are loaded; the saved game is read now.
  FirstScene,     ///< The first scene is about to open.

  // Scenes

  HomeEntered,
  HomeLeft,
  HomeWithTaskGift,     ///< The player comes home from a task that gives a reward.
  HomeWithChapters,     ///< The player comes home from a chapter.
  HomeWithSideStories,  ///< The player comes home from a side story.
  HomeFromStory,        ///< The player comes home from a chapter, and the catalog has no next one to show.
  HomeOpened,           ///< The home page has opened.
  HomeReady,            ///< Pop-ups may appear. Not reached while the wardrobe is being announced.
  HomeIdle,             ///< Pop-ups may appear again: after each task, story and visit to the counter.
  HomeAfterTask,        ///< A paid task was shown at home, and its chapter goes on.
  CounterEntered,
  CounterUncovered,  ///< The curtain has opened.
  CounterLeft,

  // Stories

  FirstStoryOver,
  ChapterOver,
  ReturningHome,
  SideStoryOver,
  HomeFromSideStory,  ///< The curtain has opened.
};

/// Runs the actions of each moment. Moments.cpp lists them all in one place, because their order matters; the rooms
/// supply them:
///
///     Moments::Instance().Register("CDManager::Init", [] { CDManager::Instance().Init(); });
class Moments : public engine::Singleton<Moments> {
 public:
  /// Supplies the action with that name. Throws if no moment lists the name.
  void Register(std::string_view name, void (*action)());
  /// Runs the actions in their order. Exceptions are logged, and the next action still runs.
  void Run(Moment moment) const;

 private:
  friend class Singleton<Moments>;
  Moments();
  ~Moments() = default;
  std::unordered_map<std::string_view, void (*)()> actions_;
};

}  // namespace game
