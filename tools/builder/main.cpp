/*
 * Reads option pairs from the command line, checks them and hands the table of makers to one
 * Build, which does the work. The exit code tells the outcome: 2 for wrong usage, 1 for reported
 * mistakes or an exception, 0 otherwise.
 */
#include <chrono>
#include <cstring>
#include <iostream>

#include "builder/Makers.h"

namespace {

// The usage text, the check of --only and the run all read this table, so a kind added here is
// known to all three.
const std::vector<builder::Maker> kMakers = {
    {"pieces", builder::MakePieces},       {"emoji", builder::MakeEmoji},         {"rooms", builder::MakeRooms},
    {"persons", builder::MakePersons},     {"sounds", builder::MakeSounds},       {"fonts", builder::MakeFonts},
    {"layouts", builder::MakeLayouts},     {"tables", builder::MakeTables},       {"texts", builder::MakeTexts},
    {"particles", builder::MakeParticles}, {"remote", builder::MakeRemoteValues},
};

constexpr auto kUsage =
    "content-builder --content DIR --packages NODE_MODULES --out DIR [--only KIND]\n"
    "Turns authored content into the files that the game loads. Kinds:";

int Explain() {
  std::cerr << kUsage;
  for (const builder::Maker& maker : kMakers) std::cerr << " " << maker.kind;
  std::cerr << "\n";
  return 2;
}

}  // namespace

int main(int count, char** words) {
  std::map<std::string, std::string> options{{"--content", ""}, {"--packages", ""}, {"--out", ""}, {"--only", ""}};
  // Words are taken in pairs, so i stands on an option's name. An unknown name, or a name at the
  // end without a value, leads to the usage text. If an option is repeated, the last value wins.
  for (int i = 1; i < count; i += 2) {
    const auto option = options.find(words[i]);
    if (option == options.end() || i + 1 == count) return Explain();
    option->second = words[i + 1];
  }
  const std::string& only = options["--only"];
  const bool known =
      only.empty() || std::any_of(kMakers.begin(), kMakers.end(), [&](const auto& m) { return m.kind == only; });
  if (options["--content"].empty() || options["--packages"].empty() || options["--out"].empty() || !known)
    return Explain();

  const auto start = std::chrono::steady_clock::now();
  try {
    builder::Build build({options["--content"], options["--packages"], options["--out"]});
    const int jobs = build.Run(kMakers, only);
    // Mistakes do not throw: they are collected during the run and listed together here.
    for (const std::string& mistake : build.Mistakes()) std::cerr << mistake << "\n";
    const std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
    std::cout << jobs << " jobs, " << build.Mistakes().size() << " mistakes, " << seconds.count() << " s\n";
    return build.Mistakes().empty() ? 0 : 1;
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
