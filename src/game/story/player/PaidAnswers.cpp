#include "game/story/player/PaidAnswers.h"

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "engine/store/Settings.h"

namespace game::PaidAnswers {
namespace {

constexpr auto kPaid = "paid_story_answers";

}  // namespace

// An answer is known by the id of its text, which no other answer has.
bool Has(const StorySelection& answer) {
  const auto paid = engine::Split(engine::Settings::Instance().GetString(kPaid), ',');
  return engine::Contains(paid, engine::ToText(answer.textLocalizationId));
}

void Add(const StorySelection& answer) {
  if (answer.textLocalizationId == 0) return;
  engine::Settings& settings = engine::Settings::Instance();
  settings.SetString(kPaid, settings.GetString(kPaid) + "," + engine::ToText(answer.textLocalizationId));
}

void Clear() {
  engine::Settings::Instance().Remove(kPaid);
}

}  // namespace game::PaidAnswers
