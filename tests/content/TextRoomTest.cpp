#include <algorithm>
#include <cmath>
#include <map>
#include <set>

#include "content/BuiltContent.h"
#include "engine/app/App.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Text.h"
#include "engine/draw/TextLayout.h"
#include "engine/draw/text/Fonts.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/KeyedText.h"
#include "engine/ui/layout/Layouts.h"
#include "framework/language/Language.h"
#include "game/Start.h"
#include "game/launch/Languages.h"
#include "game/story/script/StoryPart.h"
#include "support/Folders.h"
#include "support/TestOptions.h"

namespace game {
namespace {

// A label whose text is set by code: the first and last key it can show, and any text around that.
struct TextPlace {
  const char *layout, *label;
  int first, last;
  const char* with = "{0}";
};
constexpr TextPlace kPlaces[] = {
    // Tasks and chapters
    {"UIMainForm", "TaskName", 100001, 100701},
    {"UIMainForm", "TaskPrice", 10236, 10236},
    {"TaskDialog", "TaskCell/Title", 100001, 100701},
    {"ChangeSkinView", "TaskTitle", 100001, 100701},
    {"TaskFeedback", "Text", 110001, 110701},
    {"UIMainForm", "ChapterName", 140001, 140007},
    {"StoryDirSystemUI", "TitleText", 140001, 140007},
    {"TaskDialog", "TitleRibbon/Title", 140201, 140207},
    {"TaskDialog", "BlockText", 140312, 140369},
    {"ChapterFinishRewardDialog", "ChapterText", 140312, 140369},
    // Characters and side stories
    {"DirSystemCharacterCell", "characterNameTxt", 142101, 142105},
    {"CharaShowItem", "Name", 142101, 142110},
    {"BranchStoryDialog", "TitleNameTxt", 145001, 145003},
    {"BranchStoryDramaItem", "titleTxt", 145001, 145003},
    {"BranchStoryDramaItem", "descTxt", 145051, 145053},
    {"BranchStoryStartDialog", "coverTitle", 145001, 145003},
    {"DirSystemBranchChapterCell", "TitleText", 145100, 145199},
    {"BranchStoryGotPictureDialog", "picName", 145301, 145399},
    // Looks
    {"ChoiceBar", "Lable", 160001, 161009},
    {"ChoiceBar", "HomeTitle", 162001, 163005},
    // Items and their chains
    {"MergeGameScene", "BottomName", 200001, 200421, "{0} LV.9"},
    {"MergeGameScene", "BottomTip", 210001, 210421},
    {"MergeGameScene", "OperationTip", 50100, 50124},
    {"MergeGameScene", "BottomTip", 50125, 50125},
    {"MergeGameScene", "OperationTip", 50202, 50203},
    {"CollectionInfoDialog", "InfoTitle", 200369, 200370},
    {"CollectionInfoDialog", "InfoMes", 210369, 210370},
    {"CollectionInfoDialog", "InfoContent", 210344, 210344},
    {"CollectionInfoDialog", "SourceName", 200001, 200421},
    {"MergePurchaseDialog", "ItemName", 200001, 200421, "{0} Lv9"},
    {"DialogFrame", "Title", 221001, 221209},
    {"CollectionUI", "TitleRibbon/Title", 220001, 220017},
    {"RewardDialog", "Item/Name", 200001, 200421},
    {"MergeOrderGuessDialog", "titleText", 146001, 146999},
    {"MergeOrderGuessDialog", "hintText", 147001, 147999},
    // Countdowns
    {"SmallSideCard", "Number", 66038, 66038},
    {"PurchaseSuccessDialogExp", "Txt", 260004, 260006},
    // Levels
    {"CandyGameScene", "LessonText", 990262, 990273},
    {"HardLevelRewardDialog", "descText", 30047, 30047},
    {"UIMainForm", "hardTipsText", 300021, 300021},
    // Packs
    {"CommonPackerDialog", "Title1", 240010, 240032},
    {"MergePurchaseDialog", "Type1/Title1", 240010, 240032},
    {"GiftCard", "Title1", 240015, 240017},
    {"GiftCard", "More", 241004, 241004},
    {"CommonPackerDialog", "More", 241001, 241007},
    {"PackCard", "More", 241001, 241007},
    {"MergeAddEnergyDialog", "More", 241005, 241005},
    {"MergeAddEnergyDialog", "More", 241007, 241007},
    // Passes
    {"PassTaskItem", "descText", 66070, 66075},
    {"PassTaskItem", "descText", 66084, 66084},
    {"PassTaskItem", "descText", 66151, 66156},
    // Guides, tips, toasts and the Gazette
    {"MergeGameGuideUI", "GuideText", 250101, 252102},
    {"MergeTransitionUI", "TipText", 320001, 320009},
    {"MergeTransitionUI", "Heading", 140001, 140007},
    {"GlobalToast", "Text", 20132, 20172},
    {"GlobalToast", "Text", 30119, 30125},
    {"GlobalToast", "Text", 30161, 30221},
    {"GlobalToast", "Text", 62007, 62012},
    {"MergeGameScene", "MessageText", 62006, 62006},
    {"GlobalToast", "Text", 66022, 66023},
    {"GlobalToast", "Text", 140312, 140369},
    {"GlobalToast", "Text", 300902, 300909},
    {"GlobalToast", "Text", 310001, 310011},
    {"AdScreen", "Heading", 331001, 331012},
    {"AdScreen", "Notice", 332001, 332012},
    {"ATTGuideDialog", "desText", 30309, 30309},
    {"CatFeedStartDialog", "bottomDescText", 66046, 66048},
};

using Texts = std::map<int, std::string>;

Texts ReadTexts(framework::Language language) {
  Texts texts;
  for (const std::string& line :
       engine::Split(ReadBuilt("Localization/uiText_" + std::string(framework::NameOf(language)) + ".csv"), '\n')) {
    const size_t bar = line.find('|');
    if (bar == line.npos || line.starts_with("key")) continue;
    texts[std::stoi(line)] = engine::Replace(line.substr(bar + 1), "\\n", "\n");
  }
  return texts;
}

// Replaces the placeholders with values of a typical length.
std::string Filled(std::string text) {
  for (const char* place : {"{0}", "{1}", "{2}", "{3}", "{n}", "{num}"}) text = engine::Replace(text, place, "23");
  return text;
}

// Returns what is wrong with the text in this label, or "" if it fits at a readable size.
std::string FaultOf(const engine::Label& label, const std::string& text) {
  constexpr float kReadable = 11, kWide = 1.5f, kHigh = 4;
  const engine::Vec2 room = label.Object().Place().Size();
  const engine::TextLayout letters(text, label.Style(), room);
  if (letters.Size().x > room.x + kWide) return "is too wide";
  if (letters.LineCount() > 1 && letters.Size().y > room.y + kHigh) return "is too high";
  return letters.LetterSize() < std::min(kReadable, label.Style().size) ? "is too small to read" : "";
}

// The labels of all screens, without the game behind them.
class TextRoomTest : public testing::Test {
 protected:
  TextRoomTest() {
    Start(app_);
    engine::TextSource::Instance().textOf = [this](int key) {
      const auto text = texts_.find(key);
      return text == texts_.end() ? "" : text->second;
    };
  }

  // Shows the whole layout, including objects that are hidden at first.
  std::vector<engine::Label*> Show(const std::string& layout) {
    if (stage_) stage_->Destroy();
    stage_ = &engine::World::Instance().AddScene(layout);
    stage_->Add<engine::Canvas>().FitScreen({375, 812});
    stage_->Adopt(engine::Layouts::Instance().Make(layout));
    const auto labels = stage_->GetBelow<engine::Label>(engine::SceneObject::Hidden::Include);
    for (const engine::Label* label : labels) {
      for (engine::SceneObject* part = &label->Object(); part != stage_; part = part->Parent()) part->SetActive(true);
    }
    return labels;
  }
  engine::Label* Show(const TextPlace& place) {
    for (engine::Label* label : Show(place.layout)) {
      if (("/" + label->Object().Path()).ends_with(std::string("/") + place.label)) return label;
    }
    return nullptr;
  }
  template <class Judge>
  void InEachLanguage(Judge judge) {
    for (const GameLanguage& language : Languages::All()) {
      Texts& texts = known_[language.language];
      if (texts.empty()) texts = ReadTexts(language.language);
      texts_ = texts;
      engine::Fonts::Instance().SetLanguage(language.letters);
      engine::TextSource::Instance().Changed();
      app_.Step();
      judge(std::string(framework::NameOf(language.language)));
    }
  }
  // Reports each fault once, even if many screens share the part.
  void Judge(const engine::Label& label, const std::string& words, int key, const std::string& language) {
    const std::string text = Filled(words);
    const std::string fault = FaultOf(label, text);
    if (fault.empty() || !told_.insert(language + text + label.Object().Name()).second) return;
    ADD_FAILURE() << language << " " << key << " " << fault << " for " << label.Object().Path() << ": " << text;
  }

  engine::App app_{[] {
    engine::Options options = TestOptions(GameContent());
    options.form = "gallery";
    return options;
  }()};
  Texts texts_;

 private:
  std::map<framework::Language, Texts> known_;
  std::set<std::string> told_;
  engine::SceneObject* stage_ = nullptr;
};

TEST_F(TextRoomTest, EveryLanguageFitsIntoTheScreens) {
  for (const auto& file : std::filesystem::directory_iterator(GameContent() / "layouts")) {
    const std::vector<engine::Label*> labels = Show(file.path().stem().string());
    InEachLanguage([&](const std::string& language) {
      for (const engine::Label* label : labels) {
        const auto* keyed = label->Object().Get<engine::KeyedText>();
        if (!keyed) continue;
        EXPECT_TRUE(texts_.contains(keyed->Key()))
            << keyed->Key() << " of " << label->Object().Path() << " has no text";
        Judge(*label, label->Text(), keyed->Key(), language);
      }
    });
  }
}

// The button may cover the end of the ribbon beside it, but no more.
TEST_F(TextRoomTest, EveryTitleLeavesTheCloseButtonFree) {
  constexpr float kHem = 6;
  for (const auto& file : std::filesystem::directory_iterator(GameContent() / "layouts")) {
    for (const engine::Label* label : Show(file.path().stem().string())) {
      const engine::SceneObject& ribbon = *label->Object().Parent();
      const engine::SceneObject* close = ribbon.Name() == "TitleRibbon" ? ribbon.Parent()->Find("CloseBtn") : nullptr;
      if (!close) continue;
      const engine::Place &one = ribbon.Place(), &other = close->Place();
      const engine::Vec2 apart = (other.World() - one.World()) / other.WorldScale().x;
      if (std::abs(apart.y) >= (one.Height() + other.Height()) / 2) continue;
      EXPECT_GE(std::abs(apart.x) + kHem, (one.Width() + other.Width()) / 2) << ribbon.Path();
    }
  }
}

TEST_F(TextRoomTest, EveryTextOfTheTablesFitsWhereItIsShown) {
  for (const TextPlace& place : kPlaces) {
    const engine::Label* label = Show(place);
    ASSERT_TRUE(label) << place.layout << " has no " << place.label;
    InEachLanguage([&](const std::string& language) {
      for (auto text = texts_.lower_bound(place.first); text != texts_.upper_bound(place.last); ++text) {
        Judge(*label, engine::Format(place.with, text->second), text->first, language);
      }
    });
  }
}

TEST_F(TextRoomTest, EveryAnswerInTheStoriesFits) {
  std::vector<std::pair<const char*, int>> answers;
  for (const auto& file : std::filesystem::recursive_directory_iterator(GameContent() / "Story")) {
    if (!file.is_regular_file()) continue;
    StoryPart story;
    engine::JsonReader().Read(ReadBuiltJson(file.path().lexically_relative(GameContent()).string()), story);
    for (const StoryScene& scene : story.scenes) {
      for (const StoryTalk& talk : scene.talks) {
        for (const StorySelection& one : talk.selections) {
          answers.emplace_back(one.Paid() ? "costSelectionPrefab/Text" : "selectionPrefab/Text",
                               one.textLocalizationId);
          answers.emplace_back("resultText", one.selectionResultContentLocalizationId);
        }
      }
    }
  }
  EXPECT_GT(answers.size(), 50u);
  for (const auto& [place, key] : answers) {
    const engine::Label* label = Show(TextPlace{"StoryTalkUI", place, key, key});
    ASSERT_TRUE(label) << place;
    InEachLanguage([&, key = key](const std::string& language) {
      const auto text = texts_.find(key);
      if (text != texts_.end()) Judge(*label, text->second, key, language);
    });
  }
}

}  // namespace
}  // namespace game
