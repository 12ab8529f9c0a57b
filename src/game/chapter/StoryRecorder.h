#pragma once

#include <string>
#include <string_view>

#include "engine/base/run/PerRun.h"

namespace game {

/// Where in the story the player is, for the records.
class StoryRecorder : public engine::Singleton<StoryRecorder> {
 public:
  // Of the main story; side stories leave them as they are
  int chapterId = 0, chapterSequence = 0, lineId = 0, lineSeq = 0;
  std::string storyId;

  // Counted from 1
  int scene = 0, talk = 0;
  /// How many talks were shown since the part began.
  int order = 0;
  /// Real time at which the present talk was shown.
  double talkStartTime = 0;

  /// Hands all this to the records.
  void ProvideFacts();
  /// To the server; nobody hears whether it arrived.
  static void SendChapterID(std::string_view eventName, std::string_view eventValue, std::string_view chapterId);
};

/// How the talks go on.
class StoryConfig : public engine::Singleton<StoryConfig> {
 public:
  enum class InteractionType { Manual, Auto };
  InteractionType InteractionMode = InteractionType::Manual;

  bool Auto() const { return InteractionMode == InteractionType::Auto; }
  /// For how long a text stands there before the next comes by itself.
  static float ReadingSeconds(std::string_view text);
};

}  // namespace game
