#include "game/events/views/ActivityWords.h"

#include "game/analytics/events/PassEvents.h"

namespace game {
namespace {

template <auto& forecast, auto& first, auto& wellDone, auto& end>
void Report(EventMessage message, int day) {
  switch (message) {
    case EventMessage::Forecast:
      return forecast();
    case EventMessage::FirstAct:
      return first();
    case EventMessage::WellDone:
      return wellDone(day);
    case EventMessage::End:
      return end();
  }
}

constexpr ActivityWords kSkiWords{
    "66143", "66144",
    Report<TLog::SkiActivityPreview, TLog::SkiActivityBegin, TLog::SkiActivitySuccess, TLog::SkiActivityEnd>,
    [](const std::vector<TLog::Asset>& rewards) { TLog::SkiActivityEndreward(rewards); }};
constexpr ActivityWords kSpringWords{
    "70052", "70053",
    Report<TLog::SpringActivityPreview, TLog::SpringActivityBegin, TLog::SpringActivitySuccess,
           TLog::SpringActivityEnd>,
    [](const std::vector<TLog::Asset>& rewards) { TLog::SpringActivityEndreward(rewards); }};

}  // namespace

const ActivityWords& ActivityWords::Of(const ActivityBoardProxy& event) {
  return event.Kind().itemType == MergeItemType::ActivitySki ? kSkiWords : kSpringWords;
}

}  // namespace game
