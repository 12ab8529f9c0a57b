#include "framework/outside/Notices.h"

#include <utility>

#include "framework/outside/script/Recorder.h"
#include "framework/outside/script/Script.h"

namespace framework {

void Notices::Request() {
  state_ = Permission::RequestPending;
  Script::Instance().Ask("Notices.request", [this](const Outcome& outcome) {
    state_ = outcome.Succeeds() ? Permission::Allowed : Permission::Denied;
  });
}

void Notices::Schedule(int id, Notice notice) {
  Recorder::Instance().Record("Notices", "schedule", {{"id", std::to_string(id)}, {"title", notice.title}});
  scheduled_.insert_or_assign(id, std::move(notice));
}

void Notices::CancelAll() {
  Recorder::Instance().Record("Notices", "cancelAll");
  scheduled_.clear();
}

}  // namespace framework
