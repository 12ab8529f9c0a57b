#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>
#include <string>

#include "builder/Build.h"

namespace fs = std::filesystem;

/// A small temporary content folder and a builder for it.
class TemporaryContent {
 public:
  TemporaryContent() { fs::create_directories(folder_ / "content"); }
  ~TemporaryContent() { fs::remove_all(folder_); }

  void Write(const fs::path& file, const std::string& text) const {
    fs::create_directories((folder_ / "content" / file).parent_path());
    std::ofstream(folder_ / "content" / file, std::ios::binary) << text;
  }
  fs::path Folder() const { return folder_ / "content"; }
  fs::path Out(const fs::path& file) const { return folder_ / "out" / file; }

  struct Result {
    int jobs = 0;
    std::vector<std::string> mistakes;  ///< with paths relative to the content folder
  };
  Result Run(const builder::Maker& maker) const {
    builder::Build build({folder_ / "content", folder_ / "packages", folder_ / "out"});
    Result result{build.Run({maker}), build.Mistakes()};
    const std::string prefix = (folder_ / "content").string() + "/";
    for (std::string& mistake : result.mistakes) {
      if (mistake.starts_with(prefix)) mistake.erase(0, prefix.size());
    }
    return result;
  }

 private:
  fs::path folder_ =
      fs::temp_directory_path() / ("content-" + std::to_string(getpid()) + "-" + std::to_string(counter_++));
  static inline int counter_ = 0;
};
