#pragma once

namespace game {

struct DressUpLevelConfigModel;

/// The way from the last task of a chapter to the story of the next one: a feast, if the chapter has one, then its
/// reward, then the story.
namespace ChapterChange {

/// All tasks are done. Without `withFeast` a chapter that has one stays as it is.
void Leave(const DressUpLevelConfigModel& chapter, bool withFeast);

/// From now on the next chapter is the present one, and its story is what the player reads, also after a restart.
void BeginNext();
/// Goes there.
void ShowStory();

/// The account brought another profile: to where that player was.
void ShowAccount(bool readsStory);

}  // namespace ChapterChange
}  // namespace game
