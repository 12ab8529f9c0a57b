#pragma once

namespace game {

struct DressUpLevelConfigModel;

/// Leads from the last task of a chapter to the story of the next one: first a celebration, if the chapter has one,
/// then its reward, then the story.
namespace ChapterChange {

/// Leaves a chapter whose tasks are all done. Without `withCelebration`, a chapter with a celebration stays as it is.
void Leave(const DressUpLevelConfigModel& chapter, bool withCelebration);

/// Makes the next chapter the current one. The player is now in its story, even after a restart.
void BeginNext();
/// Switches to the story.
void ShowStory();

/// Switches to where the player was, after a log-in has replaced the profile.
void ResumeAfterLogin(bool readsStory);

}  // namespace ChapterChange
}  // namespace game
