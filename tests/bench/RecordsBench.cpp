/*
 * Measures what analytics records cost: building the common parameters of one record, and the
 * steps that follow a burst of 10,000. Begin supplies the clock, the fact and the snapshot that
 * records draw on, and EndRun closes each measurement, so the two must stay paired.
 */
#include "bench/Bench.h"
#include "engine/base/run/Clock.h"
#include "engine/scene/World.h"
#include "game/analytics/TLog.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/analytics/records/Snapshot.h"

namespace game {
namespace {

// Fills a board and ten orders.
void Fill(Snapshot& snapshot) {
  constexpr int kCells = 63, kOrders = 10;
  snapshot.board.assign(kCells, {.id = "A2_05", .createdFrom = 3, .createdFromText = "order"});
  for (int i = 0; i < 6; ++i) snapshot.board[i].kind = Snapshot::Item::Kind::Box;
  // Cell 0 is one of the six boxes, so one box is cooling down and five are not.
  snapshot.board[0].cooldownLeft = snapshot.board[0].cooldownTotal = 60;
  snapshot.orders.assign(kOrders, {"100024", {"A2_05", "B2_03"}, 50, 20});
  // Of the two items in each order, A2_05 can be produced while there are boxes and B2_03 cannot,
  // so both answers occur.
  snapshot.isProducedBy = [](std::string_view item, const auto& boxes) { return item == "A2_05" && !boxes.empty(); };
}

void Begin() {
  // Time moves just by the steps made here, so the burst below falls into one step however long it
  // takes.
  engine::Clock::Instance().AdvanceOnlyInSteps();
  Facts::Instance().Provide("has_loaded", [] { return true; });
  SnapShotManager::Instance().AddSource(Fill);
}

double TimeOfRecord() {
  constexpr int kMany = 1000;
  Begin();
  const double many = BestOfNine([] {
    for (int i = 0; i < kMany; ++i) {
      Properties properties;
      TLog::AddBasicParams(properties);
    }
  });
  engine::EndRun();
  // From milliseconds for 1000 records to microseconds for one: 5 ms in all gives 5 us.
  return many / kMany * 1000;
}

// Makes 10,000 records in one step. Returns the time of the slowest of the next steps, of which every fifth sends one.
double SlowestStepAfterMany() {
  constexpr int kSteps = 20;
  Begin();
  for (int i = 0; i < 10'000; ++i) TLog::BagShow("A1_05");
  double slowest = 0;
  for (int i = 0; i < kSteps; ++i) {
    // Keeps the maximum, since an average over 20 steps would hide one long step.
    slowest =
        std::max(slowest, MillisecondsOf([] {
                   engine::Clock::Instance().BeginStep(engine::Clock::kHeadlessStep, engine::Clock::kHeadlessStep);
                   engine::World::Instance().RunFrames(static_cast<float>(engine::Clock::kHeadlessStep));
                 }));
  }
  engine::EndRun();
  return slowest;
}

// Other programs can only make a run slower, so the best run counts.
double BestSlowestStep() {
  constexpr int kRuns = 9;
  double best = SlowestStepAfterMany();
  for (int i = 1; i < kRuns; ++i) best = std::min(best, SlowestStepAfterMany());
  return best;
}

const BenchGroup records("records", [] {
  Print({"a record with all common parameters", TimeOfRecord(), "us", 20});
  Print({"a step after one that made 10,000 records", BestSlowestStep(), "ms", 0.5});
});

}  // namespace
}  // namespace game
