#include "framework/outside/QNAdManager.h"

#include <utility>

#include "framework/outside/script/Answers.h"

namespace framework {

void QNAdManager::Search(const AdUnit&, std::function<void(std::optional<Trouble>)> answer) {
  Answers::Instance().Later([answer = std::move(answer)] {
    answer(Trouble{kNotFound, "the developer's own ad service has no ads"});
  });
}

}  // namespace framework
