/*
 * Looks up parts of a script by id or name with linear searches, and prepares its talks for
 * playing. PrepareSceneTalks has to run before a talk's place or skip button is used, as both are
 * filled in there.
 */
#include "game/story/script/StoryPart.h"

#include <algorithm>

namespace game {
namespace {

template <class List, class Test>
auto* FindIn(List& list, Test test) {
  // The first match wins. The result points into the list, so it is valid only until the list
  // changes.
  const auto found = std::find_if(list.begin(), list.end(), test);
  return found == list.end() ? nullptr : &*found;
}

template <class List>
int IndexOfId(const List& list, int id) {
  const auto found = std::find_if(list.begin(), list.end(), [=](const auto& one) { return one.id == id; });
  return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

}  // namespace

const StoryCharacter::Status* StoryCharacter::FindStatus(const std::string& statusName) const {
  return FindIn(statusList, [&](const Status& status) { return status.statusName == statusName; });
}

int StoryScene::IndexOf(int talk) const {
  return IndexOfId(talks, talk);
}

const StoryCharacter* StoryPart::FindCharacter(int id) const {
  return FindIn(characters, [=](const StoryCharacter& one) { return one.characterID == id; });
}

const UndertakeTestData* StoryPart::FindTestData(int character) const {
  return FindIn(undertakeTestData, [=](const UndertakeTestData& one) { return one.character == character; });
}

StoryTalk* StoryPart::FindTalk(int id) {
  for (StoryScene& scene : scenes) {
    const int index = scene.IndexOf(id);
    if (index >= 0) return &scene.talks[index];
  }
  return nullptr;
}

int StoryPart::IndexOfScene(int id) const {
  return IndexOfId(scenes, id);
}

void StoryPart::PrepareSceneTalks() {
  // One pass with one iterator, so the areas must be in story order, and each must end after its
  // start and before the next begins. For an area from talk 2 to talk 4, talks 2 and 3 get a
  // button that leads to 4, and 4 gets none.
  auto area = skipAreaList.begin();
  bool inside = false;
  for (StoryScene& scene : scenes) {
    for (StoryTalk& talk : scene.talks) {
      // Place() reads this, so it must be set before the comparisons below.
      talk.TheScene = scene.id;
      if (inside && talk.Place() == area->end) {
        inside = false;
        ++area;
      } else {
        inside = inside || (area != skipAreaList.end() && talk.Place() == area->start);
      }
      talk.HasSkipButton = inside;
      if (inside) talk.SkipTargetSceneAndTalk = area->end;
    }
  }
}

}  // namespace game
