#include "builder/Makers.h"

namespace builder {

// Values that a server would decide, and what the system would know about the installation.
void MakeRemoteValues(Build& build) {
  const fs::path file = build.Content("remote.json");
  build.Add({"remote values", "1", {file}, [=](Output& out) { out.Write("remote.json", ReadJson(file).dump()); }});
}

}  // namespace builder
