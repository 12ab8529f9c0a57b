#include "game/match/levels/PackDownload.h"

#include <filesystem>
#include <system_error>

#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/net/Request.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/match/levels/ZipUtility.h"

namespace game {
namespace {

const engine::WritableFolder& Disk() {
  return engine::Files::Instance().Saved();
}

// Unpacks into another folder, which is renamed at the end, so that half a pack is never used.
engine::Routine Unpack(const PackDownload& pack, std::string& error) {
  const std::string part = pack.md5 + ".part";
  Disk().Remove(part);
  co_await ZipUtility::UnzipFile(pack.archive, part, error);
  if (!error.empty()) co_return;
  Disk().Remove(pack.md5);
  std::error_code failure;
  std::filesystem::rename(Disk().Full(part), Disk().Full(pack.md5), failure);
  if (failure) error = failure.message();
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
    DebugLogHelper::RawLogCommond(engine::Format("Downloading {0}, checksum {1}", pack.archive, pack.md5));
    {
      engine::RequestParams question{.address = pack.url, .file = Disk().Full(pack.archive)};
      const engine::Request request(std::move(question));
      co_await engine::Until([&request] { return request.Done(); });
      error = request.Error();
    }
    if (error.empty() && Disk().BuildFileMd5(pack.archive) != pack.md5) error = "its checksum is wrong";
    if (error.empty()) {
      DebugLogHelper::RawLogCommond(std::string(pack.archive) + " is complete and is being unpacked");
      co_await Unpack(pack, error);
    }
    if (error.empty()) co_return pack.installed();
    engine::Log::Error("Download Level Data Error " + error);
    co_await engine::Seconds(wait);
  }
}

}  // namespace game
