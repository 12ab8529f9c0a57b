#include <set>

#include "Road.h"
#include "engine/base/files/Files.h"
#include "engine/draw/text/Fonts.h"
#include "engine/scene/World.h"
#include "engine/store/Settings.h"
#include "engine/ui/graphics/Label.h"
#include "framework/language/Language.h"
#include "framework/language/LocalizationComponent.h"
#include "game/launch/ProcedurePreload.h"
#include "game/launch/page/LaunchTexts.h"

namespace game {
namespace {

using LanguageTest = RoadTest;

// Returns the different letters of a text.
std::set<char32_t> Letters(const std::string& text) {
  std::set<char32_t> letters;
  for (size_t i = 0; i < text.size();) {
    const auto first = static_cast<unsigned char>(text[i]);
    const int length = first < 0x80 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
    char32_t letter = length == 1 ? first : first & (0xFF >> (length + 1));
    for (int k = 1; k < length; ++k) letter = letter << 6 | (static_cast<unsigned char>(text[i + k]) & 0x3F);
    letters.insert(letter);
    i += length;
  }
  return letters;
}

TEST_F(LanguageTest, StoredLanguageOverridesTheDeviceLanguage) {
  const struct {
    const char *stored, *device, *chosen;
  } cases[] = {{"", "German", "German"},
               {"French", "German", "French"},
               {"Klingon", "Korean", "Korean"},
               {"", "Unspecified", "English"},
               {"Unspecified", "German", "English"}};
  for (const auto& [stored, device, chosen] : cases) {
    Begin({{"language", device}});
    engine::Settings::Instance().SetString("Setting.Language", stored);
    ASSERT_TRUE(Reaches<ProcedurePreload>());
    EXPECT_EQ(framework::NameOf(GameEntry::Localization().Language()), chosen);
    EXPECT_EQ(engine::Settings::Instance().GetString("Setting.Language"), chosen);
  }
}

// Every language has its own words on the first page, and the fonts contain all letters of all texts.
TEST_F(LanguageTest, TextsFitAndFontsHaveEveryLetter) {
  for (const std::string language : {"English", "Japanese", "German", "PortuguesePortugal", "Spanish", "Indonesian",
                                     "Russian", "Korean", "French", "Vietnamese", "Turkish", "ChineseTraditional"}) {
    Begin({{"language", language}});
    ASSERT_TRUE(Sees("PlayButton")) << language;
    hands_->Wait(0.1);
    EXPECT_EQ(engine::FindVisible("playText")[0].object->Get<engine::Label>()->Text(),
              LaunchTexts::InCurrentLanguage()->playText);
    for (const engine::Label* label : engine::World::Instance().Root().GetBelow<engine::Label>()) {
      if (label->Style().wrap) continue;
      constexpr float kRounding = 0.01f;
      EXPECT_LE(label->PreferredSize(0).x, label->Object().Place().Width() + kRounding)
          << language << ": " << label->Text();
    }
    engine::Font* font = engine::Fonts::Instance().Find("Nunito-Bold");
    const auto texts = engine::Files::Instance().Content().Read("Localization/uiText_" + language + ".csv");
    for (const char32_t letter : Letters(*texts)) {
      EXPECT_TRUE(letter < U' ' || font->For(letter)) << language << ": " << static_cast<uint32_t>(letter);
    }
    engine::Settings::Instance().SetString("Setting.Language", "");
  }
}

}  // namespace
}  // namespace game
