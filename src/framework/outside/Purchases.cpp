#include "framework/outside/Purchases.h"

#include <memory>
#include <utility>

#include "framework/outside/script/Recorder.h"
#include "framework/outside/script/Script.h"

namespace framework {
namespace {

// Makes sure that `done` is called only once. Phones may answer twice, and by then another payment for the same product
// may be under way.
Purchases::Done Once(Purchases::Done done) {
  return [done = std::move(done), isAnswered = std::make_shared<bool>()](std::optional<int> errorCode) {
    if (!std::exchange(*isAnswered, true)) done(errorCode);
  };
}

std::function<void(const Outcome&)> ReportingTo(Purchases::Done done) {
  return [done = std::move(done)](const Outcome& outcome) {
    done(outcome.Succeeds() ? std::nullopt : std::optional(outcome.code));
  };
}

}  // namespace

void Purchases::Buy(const std::string& product, Done done) {
  Recorder::Instance().Record("Purchases", "buy", {{"product", product}});
  Ask(product, Once(std::move(done)));
}

void Purchases::CheckPayment(const std::string& product, Done done) {
  Recorder::Instance().Record("Purchases", "recall", {{"product", product}});
  AskAgain(product, Once(std::move(done)));
}

void ScriptedPurchases::Ask(const std::string&, Done done) {
  Script::Instance().Ask("Purchases.buy", ReportingTo(std::move(done)));
}

void ScriptedPurchases::AskAgain(const std::string&, Done done) {
  Script::Instance().Ask("Purchases.recall", ReportingTo(std::move(done)));
}

}  // namespace framework
