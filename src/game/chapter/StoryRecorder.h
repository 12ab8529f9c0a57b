#pragma once

#include <string>
#include <string_view>

#include "engine/base/run/PerRun.h"

namespace game {

/// The player's place in the story, for analytics.
class StoryRecorder : public engine::Singleton<StoryRecorder> {
 public:
  // Place in the main story. Side stories leave it as it is
  int chapterId = 0, chapterSequence = 0, lineId = 0, lineSeq = 0;
  std::string storyId;

  // Counted from 1
  int scene = 0, talk = 0;
  /// Number of lines shown since the part began.
  int order = 0;
  /// Real time at which the current line was shown.
  double talkStartTime = 0;

  /// Provides these values to Facts.
  void ProvideFacts();
  /// Sends an event to the server and ignores the reply.
  static void SendChapterID(std::string_view eventName, std::string_view eventValue, std::string_view chapterId);
};

/// How stories play.
class StoryConfig : public engine::Singleton<StoryConfig> {
 public:
  /// Set to try out scripts: the skip button is always there and asks nothing, people and places wear the script's test
  /// outfits, and viewers' comments stand as written.
  bool TestModel = false;
  /// Whether the player taps through a story or it plays by itself.
  enum class InteractionType { Manual, Auto };
  InteractionType InteractionMode = InteractionType::Manual;

  bool Auto() const { return InteractionMode == InteractionType::Auto; }
};

}  // namespace game
