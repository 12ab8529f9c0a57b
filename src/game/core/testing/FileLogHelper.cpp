#include "game/core/testing/FileLogHelper.h"

#include <fstream>
#include <system_error>

#include "engine/base/files/Files.h"
#include "engine/base/run/DateTime.h"
#include "engine/base/text/Format.h"

namespace game {
namespace {

// Keeps a run that logs errors in every frame from filling the disk.
constexpr size_t kLargestFile = 16 * 1024 * 1024;

}  // namespace

FileLogHelper::FileLogHelper() {
  const std::filesystem::path& folder = engine::Files::Instance().Saved().Root();
  if (folder.empty()) return;
  current_ = folder / "current.log";
  std::error_code ignored;
  std::filesystem::create_directories(folder, ignored);
  std::filesystem::rename(current_, folder / "previous.log", ignored);
  engine::Log::Instance().Listeners.Add(engine::On<&FileLogHelper::OnLogMessageReceived>(this));
}

void FileLogHelper::OnLogMessageReceived(const std::string& message, const std::string& stack, engine::LogType type) {
  constexpr const char* kTypes[] = {"Error", "Assert", "Warning", "Log", "Exception"};
  if (written_ > kLargestFile) return;
  const std::string record =
      engine::Format("[{0}][{1}] {2}\n{3}\n", engine::DateTime::Now().ToText("yyyy-MM-dd HH:mm:ss.fff"),
                     kTypes[static_cast<int>(type)], message.empty() ? "<Empty Message>" : message,
                     stack.empty() ? "<Empty StackTrace>" : stack);
  std::ofstream(current_, std::ios::app | std::ios::binary) << record;
  written_ += record.size();
}

}  // namespace game
