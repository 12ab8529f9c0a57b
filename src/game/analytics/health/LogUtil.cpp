#include "game/analytics/health/LogUtil.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <utility>

#include "engine/base/files/Files.h"
#include "engine/base/files/Secrets.h"
#include "engine/base/run/DateTime.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/Worker.h"
#include "engine/base/text/Format.h"

namespace fs = std::filesystem;

namespace game {
namespace {

constexpr uintmax_t kKilobyte = 1024, kMaxKilobytes = 5120;
// If nothing can be written, the oldest lines beyond this number are dropped.
constexpr size_t kMaxWaiting = 20'000;

fs::path FileOfToday() {
  return engine::Files::Instance().Saved().Root() / (engine::DateTime::Now().ToText("yyyy-MM-dd") + "-corvel.log");
}

uintmax_t SizeOf(const fs::path& file) {
  std::error_code missing;
  const uintmax_t size = fs::file_size(file, missing);
  return missing ? 0 : size;
}

// Turns the file into the first backup whose number is free.
void MakeBackup(const fs::path& file) {
  const auto backup = [&file](int number) { return fs::path(file) += "." + std::to_string(number) + ".BAK"; };
  int number = 1;
  while (fs::exists(backup(number))) ++number;
  std::error_code refused;
  fs::rename(file, backup(number), refused);
}

// Appends the whole line or, if that fails, nothing.
bool Append(const fs::path& file, const std::string& line) {
  const uintmax_t before = SizeOf(file);
  {
    std::ofstream stream(file, std::ios::app | std::ios::binary);
    stream << line << '\n' << std::flush;
    if (stream) return true;
  }
  std::error_code ignored;
  fs::resize_file(file, before, ignored);
  return false;
}

// Returns the lines that could not be written.
std::deque<std::string> AppendAll(const fs::path& file, std::deque<std::string> lines) {
  std::error_code ignored;
  fs::create_directories(file.parent_path(), ignored);
  while (!lines.empty() && Append(file, lines.front())) {
    lines.pop_front();
    if (SizeOf(file) / kKilobyte > kMaxKilobytes) MakeBackup(file);
  }
  return lines;
}

}  // namespace

// Creates the worker first, so that it still exists when the destructor writes the last lines.
LogUtil::LogUtil() {
  engine::Worker::Instance();
  const std::string folder = engine::Files::Instance().Saved().Root().string();
  PrintLog("FilePath: " + folder);
  PrintLog(folder + "/");
}

LogUtil::~LogUtil() {
  engine::Worker::Instance().WaitUntilIdle();
  if (!waiting_.empty() && !exited_) AppendAll(FileOfToday(), std::move(waiting_));
}

void LogUtil::EnableLogWriter(bool on) {
  toFile_ = on && !engine::Files::Instance().Saved().Root().empty();
}

void LogUtil::PrintLog(const std::string& text) const {
  if (toLog_) engine::Log::Info(text);
}

// Makes the line at once, with the time of the call. Lines of other threads are handed to the main thread.
void LogUtil::Write(char level, std::string_view tag, std::string_view message) {
  const std::string line = engine::WithoutSecrets(engine::Format(
      "{0:yyyy-MM-dd HH:mm:ss} {1}/{2}: {3}", engine::DateTime::Now(), std::string_view(&level, 1), tag, message));
  const bool isError = level == 'E';
  if (std::this_thread::get_id() == mainThread_) return Take(line, isError);
  engine::Worker::Instance().Post([this, line, isError] { Take(line, isError); });
}

void LogUtil::Take(const std::string& line, bool isError) {
  if (debug_ || isError) PrintLog(line);
  if (!toFile_ || exited_) return;
  waiting_.push_back(line);
  if (waiting_.size() > kMaxWaiting) waiting_.pop_front();
  if (!writing_) WriteWaiting();
}

void LogUtil::WriteWaiting() {
  writing_ = true;
  engine::Worker::Instance().Run(
      [file = FileOfToday(), lines = std::exchange(waiting_, {})] { return AppendAll(file, lines); },
      [this](std::optional<Lines> refused) {
        writing_ = false;
        if (exited_) return;
        if (refused && !refused->empty()) {
          waiting_.insert(waiting_.begin(), refused->begin(), refused->end());
        } else if (!waiting_.empty()) {
          WriteWaiting();
        }
      });
}

}  // namespace game
