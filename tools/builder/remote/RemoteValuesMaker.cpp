#include "builder/Makers.h"

namespace builder {

/// What a server would decide, and what a host would know of the install.
void MakeRemoteValues(Build& build) {
  const fs::path file = build.Content("remote.json");
  build.Add({"remote values", "1", {file}, [=](Output& out) { out.Write("remote.json", ReadJson(file).dump()); }});
}

}  // namespace builder
