#include "engine/base/run/Log.h"

#include <cstdio>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

#include "engine/base/files/Secrets.h"
#include "engine/base/text/Text.h"

namespace engine {
namespace {

const char* Name(LogType type) {
  static constexpr const char* names[] = {"error", "assert", "warning", "info", "exception"};
  return names[static_cast<int>(type)];
}

}  // namespace

struct Log::Posted {
  struct Message {
    std::string text, stack;
    LogType type;
  };
  std::thread::id mainThread = std::this_thread::get_id();
  std::mutex lock;
  std::vector<Message> messages;
};

Log::Log() : posted_(std::make_unique<Posted>()) {}
Log::~Log() = default;

void Log::Write(std::string_view message, std::string_view place, LogType type) {
  const bool serious = type == LogType::Error || type == LogType::Assert || type == LogType::Exception;
  if (!enabled_ || (filter_ == Filter::ErrorsOnly && !serious)) return;
  const std::string text = WithoutSecrets(std::string(message)), stack = WithoutSecrets(std::string(place));
  // Every line begins with its type, so that a search for errors can filter line by line.
  const std::string kind = std::string(Name(type)) + ": ", lines = Replace(text, "\n", "\n" + kind);
  std::fprintf(stderr, "%s%s%s%s\n", kind.c_str(), lines.c_str(), stack.empty() ? "" : " in ", stack.c_str());
  if (std::this_thread::get_id() == posted_->mainThread) {
    Deliver(text, stack, type);
  } else {
    const std::lock_guard guard(posted_->lock);
    posted_->messages.push_back({text, stack, type});
  }
}

void Log::Deliver(const std::string& text, const std::string& stack, LogType type) {
  if (std::exchange(delivering_, true)) return;
  try {
    Listeners(text, stack, type);
  } catch (const std::exception& thrown) {
    std::fprintf(stderr, "exception: %s in a listener of the log\n", thrown.what());
  }
  delivering_ = false;
}

void Log::DeliverPosted() {
  std::vector<Posted::Message> messages;
  {
    const std::lock_guard guard(posted_->lock);
    messages.swap(posted_->messages);
  }
  for (const Posted::Message& message : messages) Deliver(message.text, message.stack, message.type);
}

}  // namespace engine
