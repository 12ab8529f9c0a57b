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
  EXPECT_TRUE(folder.Write("a/b.txt", std::string("1\0\n2", 4)));
  EXPECT_TRUE(folder.Write("a/c.txt", "old"));
  EXPECT_TRUE(folder.Write("a/c.txt", "new"));
  EXPECT_EQ(folder.Read("a/b.txt"), std::string("1\0\n2", 4));
  EXPECT_EQ(folder.Read("a"), std::nullopt);
  EXPECT_THAT(folder.List(), ElementsAre("a/b.txt", "a/c.txt"));
  EXPECT_EQ(folder.Md5Of("a/c.txt"), Md5("new"));
  EXPECT_EQ(folder.Md5Of("none"), std::nullopt);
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
  EXPECT_THROW(WritableFolder().Write("a", ""), std::invalid_argument);
  EXPECT_TRUE(std::filesystem::exists(temp.Path() / "outside"));
}

TEST(Files, AFailedWriteLeavesTheOldFile) {
  const TempFolder temp;
  const WritableFolder folder(temp);
  folder.Write("a", "old");
  std::filesystem::create_directory(temp.Path() / "a.new");
  EXPECT_FALSE(folder.Write("a", "new"));
  EXPECT_EQ(folder.Read("a"), "old");
  EXPECT_FALSE(folder.Write("a/b", "a is no folder"));
}

TEST(Files, MakesASafeNameOfAnyText) {
  EXPECT_EQ(SafeName("grade-2.json"), "grade-2.json");
  EXPECT_EQ(SafeName("../a b"), "%2E.%2Fa%20b");
  EXPECT_EQ(SafeName(""), "%");
  const std::string length(300, 'x');
  EXPECT_LE(SafeName(length).size(), 120u);
  EXPECT_NE(SafeName(length + "1"), SafeName(length + "2"));
}

TEST(Digest, MatchesKnownHashesOfVariousLengths) {
  EXPECT_EQ(Md5(""), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(Md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(Sha1("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
  const struct {
    size_t length;
    const char *md5, *sha1;
  } cases[] = {{55, "ef1772b6dff9a122358552954ad0df65", "c1c8bbdc22796e28c0e15163d20899b65621d65a"},
               {56, "3b0c8ac703f828b04c6c197006d17218", "c2db330f6083854c99d4b5bfb6e8f29f201be699"},
               {64, "014842d480b571495a4a0363793f7367", "0098ba824b5c16427bd7a1122a5a442a25ec644d"},
               {1000, "cabe45dcc9ae5b66ba86600cca6b8ba8", "291e9a6c66994949b57ba5e650361e98fc36b1ba"}};
  for (const auto& [length, md5, sha1] : cases) {
    EXPECT_EQ(Md5(std::string(length, 'a')), md5) << length;
    EXPECT_EQ(Sha1(std::string(length, 'a')), sha1) << length;
  }
}

}  // namespace
}  // namespace engine
