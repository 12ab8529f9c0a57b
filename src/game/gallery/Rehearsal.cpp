#include "game/gallery/Rehearsal.h"

#include <utility>

#include "engine/scene/World.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/data/Tables.h"
#include "game/launch/WholeApp.h"
#include "game/launch/files/DataFiles.h"

namespace game {

void Rehearsal::Begin(std::function<void()> ready) {
  auto* rehearsal = engine::World::Instance().FindByClass<Rehearsal>();
  if (!rehearsal) {
    DataFiles::Prepare();
    Rooms::RegisterAll();
    engine::SceneObject& entry = engine::World::Instance().AddScene("Rehearsal").AddChild("WholeApp");
    entry.Add<WholeApp>();
    rehearsal = &entry.Add<Rehearsal>();
    rehearsal->Start(rehearsal->Prepare());
  }
  rehearsal->Start(rehearsal->CallWhenReady(std::move(ready)));
}

engine::Routine Rehearsal::Prepare() {
  loader_.emplace([] {});
  loader_->LoadTexts();
  loader_->LoadConfig("GlobalConfig");
  loader_->LoadAssetTable();
  for (const std::string_view table : DataTableNames()) loader_->LoadDataTable(std::string(table));
  co_await engine::Until([this] { return loader_->Complete(); });
  loader_.reset();
  for (const Moment moment : {Moment::LaunchPage, Moment::Tables, Moment::FirstScene}) Moments::Instance().Run(moment);
  ready_ = true;
}

engine::Routine Rehearsal::CallWhenReady(std::function<void()> ready) {
  co_await engine::Until([this] { return ready_; });
  ready();
}

}  // namespace game
