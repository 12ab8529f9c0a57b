#include "game/match/levels/PackDownload.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>

#include "engine/base/files/Files.h"
#include "engine/base/files/Zip.h"
#include "engine/base/run/Log.h"
#include "engine/net/Request.h"
#include "game/core/TesterLog.h"

namespace game {
namespace {

const engine::WritableFolder& Disk() {
  return engine::Files::Instance().Saved();
}

// Returns whether the file was added by an editor or an operating system, and isn't part of the levels.
bool IsForeignFile(std::string_view name) {
  return name.ends_with(".meta") || name.ends_with("/") || name.find("MACOSX") != name.npos;
}

// Unpacks a few files per frame into another folder, which is renamed at the end, so that half a pack is never used.
engine::Routine Unpack(const PackDownload& pack, std::string& error) {
  constexpr int kFilesPerFrame = 4;
  const std::string part = pack.md5 + ".part";
  try {
    Disk().Remove(part);
    engine::ZipReader zip(Disk().Full(pack.archive), Disk());
    for (int files = 0; !zip.Done();) {
      const auto [name, bytes] = zip.ReadNext();
      if (IsForeignFile(name)) continue;
      if (!Disk().Write(part + "/" + name, bytes)) throw std::runtime_error("can't write " + name);
      if (++files % kFilesPerFrame == 0) co_await engine::NextFrame();
    }
    Disk().Remove(pack.md5);
    std::filesystem::rename(Disk().Full(part), Disk().Full(pack.md5));
  } catch (const std::exception& failure) {
    error = failure.what();
  }
}

}  // namespace

bool IsChecksum(std::string_view md5) {
  constexpr size_t kDigits = 32;
  return md5.size() == kDigits && md5.find_first_not_of("0123456789abcdef") == md5.npos;
}

engine::Routine Install(PackDownload pack) {
  constexpr double kExtraSeconds = 5;
  for (double wait = kExtraSeconds;; wait += kExtraSeconds) {
    std::string error;
    TesterLog("[Levels] downloading {0}, checksum {1}", pack.archive, pack.md5);
    {
      engine::RequestParams question{.address = pack.url, .file = Disk().Full(pack.archive)};
      const engine::Request request(std::move(question));
      co_await engine::Until([&request] { return request.Done(); });
      error = request.Error();
    }
    if (error.empty() && Disk().Md5Of(pack.archive) != pack.md5) error = "its checksum is wrong";
    if (error.empty()) {
      TesterLog("[Levels] {0} is complete and is being unpacked", pack.archive);
      co_await Unpack(pack, error);
    }
    if (error.empty()) co_return pack.installed();
    engine::Log::Error("Download Level Data Error " + error);
    co_await engine::Seconds(wait);
  }
}

}  // namespace game
