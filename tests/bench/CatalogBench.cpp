/*
 * Times 550 drawn frames of the chapter list after five switches of the story line, and prints the
 * middle and the slowest of them.
 */
#include "bench/AtHome.h"
#include "bench/Bench.h"
#include "bench/Frame.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/story/catalog/ChapterCatalog.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

const BenchGroup catalog("catalog", [] {
  constexpr int kChapter = 6, kFrames = 550;
  AtHome game;
  for (int i = 1; i < kChapter; ++i) StoryLineManager::Instance().SwitchNextPart();
  ChapterCatalog::OpenDirSystemDialog(UIFormType::StoryCharacterDirSystemUI, ChapterCatalog::AtHome);
  game.hands.Wait(3);
  std::vector<double> frames;
  // Makes 551 frames, so 550 remain once the first is erased; sorted, index 275 is the middle one.
  for (int i = 0; i <= kFrames; ++i) frames.push_back(Frame(game.app, true));
  frames.erase(frames.begin());  // reads the pictures
  std::ranges::sort(frames);
  Print({"ten seconds of an untouched list of chapters: a frame", frames[kFrames / 2], "ms"});
  Print({"the same: the slowest frame", frames.back(), "ms", 16.7});
});

}  // namespace
}  // namespace game
