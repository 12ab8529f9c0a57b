#include "framework/outside/Purchases.h"

#include <utility>

#include "framework/outside/script/Recorder.h"
#include "framework/outside/script/Script.h"

namespace framework {
namespace {

std::function<void(const Outcome&)> Telling(Purchases::Done done) {
  return [done = std::move(done)](const Outcome& outcome) {
    done(outcome.Succeeds() ? std::nullopt : std::optional(outcome.code));
  };
}

}  // namespace

void Purchases::Buy(const std::string& product, Done done) {
  Recorder::Instance().Record("Purchases", "buy", {{"product", product}});
  Ask(product, std::move(done));
}

void Purchases::Recall(const std::string& product, Done done) {
  Recorder::Instance().Record("Purchases", "recall", {{"product", product}});
  AskAgain(product, std::move(done));
}

void ScriptedPurchases::Ask(const std::string&, Done done) {
  Script::Instance().Ask("Purchases.buy", Telling(std::move(done)));
}

void ScriptedPurchases::AskAgain(const std::string&, Done done) {
  Script::Instance().Ask("Purchases.recall", Telling(std::move(done)));
}

}  // namespace framework
