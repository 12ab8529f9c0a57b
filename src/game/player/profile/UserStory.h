#pragma once

#include <string>
#include <vector>

#include "game/player/profile/UserPart.h"

namespace game {

/// Where the player is in the story, and which chapters led there.
class UserStory : public UserPart {
 public:
  using UserPart::UserPart;

  void SetChapterID(int chapterId);
  /// Returns "" for an unknown chapter.
  std::string GetChapterName(int chapterId) const;
  void SetStoryLineId(int id);
  void AddStoryLineConfig(int chapterId);
  void ClearStoryLineConfig();
  void AddStoryLineHistory(int chapterId);
  void ReplaceStoryLineHistory(std::vector<int> chapterIds);
  void SetIsReachAllStroyEnd(bool reached);
  void SetSceneStatus(SceneStatus status);
};

}  // namespace game
