#include "game/match/levels/ZipUtility.h"

#include <stdexcept>
#include <utility>

#include "engine/base/files/Files.h"
#include "engine/base/files/Zip.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/core/testing/DebugLogHelper.h"

namespace game {
namespace {

const engine::WritableFolder& Disk() {
  return engine::Files::Instance().Saved();
}

bool IsForeignFile(std::string_view name) {
  return name.ends_with(".meta") || name.ends_with("/") || name.find("MACOSX") != name.npos;
}

// Returns whether the entry could be read. An archive that is larger than it says is refused as a whole.
bool UnpackNext(engine::ZipReader& zip, const std::string& outputPath) {
  std::pair<std::string, std::string> entry;
  try {
    entry = zip.ReadNext();
  } catch (const engine::ZipTooLarge&) {
    throw;
  } catch (const engine::ZipError& damaged) {
    engine::Log::Error(std::string("[ZipUtility.UnzipFile]: ") + damaged.what());
    zip.SkipNext();
    return false;
  }
  if (!Disk().Write(outputPath + "/" + entry.first, entry.second)) {
    throw std::runtime_error("can't write " + entry.first);
  }
  return true;
}

}  // namespace

engine::Routine ZipUtility::UnzipFile(std::string archive, std::string outputPath, std::string& error) {
  constexpr int kFilesPerFrame = 4;
  const double begin = engine::Clock::Instance().RealTime();
  try {
    if (outputPath.empty()) throw std::runtime_error("there is no folder for " + archive);
    engine::ZipReader zip(Disk().Full(archive), Disk());
    for (int files = 0; !zip.Done();) {
      if (IsForeignFile(zip.NextName())) {
        zip.SkipNext();
      } else if (UnpackNext(zip, outputPath) && ++files % kFilesPerFrame == 0) {
        co_await engine::NextFrame();
      }
    }
  } catch (const std::exception& failure) {
    error = failure.what();
    co_return;
  }
  const std::string duration = engine::Format("duration={0}", engine::Clock::Instance().RealTime() - begin);
  engine::Log::Info(duration);
  DebugLogHelper::RawLogCommond(duration);
}

bool ZipUtility::Zip(const std::vector<std::filesystem::path>& filesAndFolders,
                     const std::filesystem::path& outputPathName) {
  std::vector<std::pair<std::string, std::string>> entries;
  const char* step = "ZipUtility.ZipFile ";
  try {
    for (const std::filesystem::path& path : filesAndFolders) {
      const bool isFolder = std::filesystem::is_directory(path);
      step = isFolder ? "ZipUtility.ZipDirectory " : "ZipUtility.ZipFile ";
      const engine::Folder folder(isFolder ? path : path.parent_path());
      for (const std::string& name : isFolder ? folder.List() : std::vector{path.filename().string()}) {
        if (IsForeignFile(name)) continue;
        auto bytes = folder.Read(name);
        if (!bytes) throw std::runtime_error("can't read " + folder.Full(name).string());
        entries.emplace_back(name, *std::move(bytes));
      }
    }
    std::filesystem::create_directories(outputPathName.parent_path());
    engine::WriteZip(outputPathName, entries);
  } catch (const std::exception& failure) {
    engine::Log::Error(step + std::string(failure.what()));
    return false;
  }
  return true;
}

}  // namespace game
