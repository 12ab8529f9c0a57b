/*
 * Checks that a WritableFolder reads, lists and writes files below its root, refuses paths that
 * lead out of it, and keeps the old content when a write fails. Md5 and Sha1 are compared with
 * known hashes. The tests that touch the disk work in a TempFolder of their own.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "engine/base/files/Digest.h"
#include "engine/base/files/Files.h"
#include "support/TempFolder.h"

namespace engine {
namespace {

using testing::ElementsAre;

TEST(Files, WritesReadsListsAndRemovesFiles) {
  const TempFolder temp;
  const WritableFolder folder(temp.Path() / "saved");
  EXPECT_EQ(folder.Read("a/b.txt"), std::nullopt);
  // The length is given because a string made from the bare literal would end at the zero byte.
  EXPECT_TRUE(folder.Write("a/b.txt", std::string("1\0\n2", 4)));
  EXPECT_TRUE(folder.Write("a/c.txt", "old"));
  EXPECT_TRUE(folder.Write("a/c.txt", "new"));
  EXPECT_EQ(folder.Read("a/b.txt"), std::string("1\0\n2", 4));
  // "a" exists but is a folder, which reads like a missing file.
  EXPECT_EQ(folder.Read("a"), std::nullopt);
  EXPECT_THAT(folder.List(), ElementsAre("a/b.txt", "a/c.txt"));
  EXPECT_EQ(folder.BuildFileMd5("a/c.txt"), Md5("new"));
  EXPECT_EQ(folder.BuildFileMd5("none"), std::nullopt);
  EXPECT_TRUE(folder.Remove("a/b.txt"));
  EXPECT_THAT(folder.List("a"), ElementsAre("a/c.txt"));
  EXPECT_TRUE(folder.Clear());
  EXPECT_TRUE(std::filesystem::is_empty(folder.Root()));
}

TEST(Files, NeverLeavesItsFolder) {
  const TempFolder temp;
  const WritableFolder folder(temp.Path() / "saved");
  std::ofstream(temp.Path() / "outside") << "x";
  for (const char* path : {"../outside", "a/../../outside", "/etc/passwd", ".."}) {
    EXPECT_THROW(folder.Read(path), std::invalid_argument) << path;
    EXPECT_THROW(folder.Remove(path), std::invalid_argument) << path;
  }
  // A folder made without a path refuses even a harmless name.
  EXPECT_THROW(WritableFolder().Write("a", ""), std::invalid_argument);
  EXPECT_TRUE(std::filesystem::exists(temp.Path() / "outside"));
}

TEST(Files, AFailedWriteLeavesTheOldFile) {
  const TempFolder temp;
  const WritableFolder folder(temp);
  folder.Write("a", "old");
  // A directory that occupies the name a.new is enough to make writing "a" fail.
  std::filesystem::create_directory(temp.Path() / "a.new");
  EXPECT_FALSE(folder.Write("a", "new"));
  EXPECT_EQ(folder.Read("a"), "old");
  EXPECT_FALSE(folder.Write("a/b", "a is no folder"));
}

TEST(Digest, MatchesKnownHashes) {
  EXPECT_EQ(Md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(Sha1("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
}

}  // namespace
}  // namespace engine
