/*
 * Checks that ZipReader unpacks one entry for each call of UnpackNext, and that it throws a
 * ZipError for names that lead out of the folder, too much content, files that are no archive, and
 * damage. The tests write pack.zip into a temporary folder and unpack it into the folder `to`
 * beside it.
 */
#include <gmock/gmock.h>

#include "engine/base/files/Zip.h"
#include "support/TempFolder.h"

namespace engine {
namespace {

class ZipTest : public testing::Test {
 protected:
  // Unpacks the whole archive and returns the message of the error, or an empty text if there was
  // none. The reader is made inside the try, so errors on opening count too.
  std::string Complaint(int64_t largest = ZipReader::kLargest) {
    try {
      for (ZipReader unzip(file_, to_, largest); !unzip.Done();) unzip.UnpackNext();
    } catch (const ZipError& error) {
      return error.what();
    }
    return "";
  }
  TempFolder folder_;
  std::filesystem::path file_ = folder_.Path() / "pack.zip";
  WritableFolder to_{folder_.Path() / "to"};
};

TEST_F(ZipTest, UnpacksOneEntryAtATime) {
  const std::string large(100000, 'x');
  WriteZip(file_, {{"levels/1.json", "{}"}, {"levels/empty", ""}, {"large", large}});
  ZipReader unzip(file_, to_);
  unzip.UnpackNext();
  EXPECT_THAT(to_.List(), testing::ElementsAre("levels/1.json"));
  EXPECT_FALSE(unzip.Done());
  unzip.UnpackNext();
  unzip.UnpackNext();
  EXPECT_TRUE(unzip.Done());
  EXPECT_EQ(to_.Read("levels/empty"), "");
  EXPECT_EQ(to_.Read("large"), large);
}

TEST_F(ZipTest, RefusesBadFilesBeforeItUnpacksAnything) {
  for (const std::string name : {"../up", "a/../../up", "/etc/x", "a\\b", "C:x"}) {
    WriteZip(file_, {{"good", "1"}, {name, "2"}});
    EXPECT_EQ(Complaint(), file_.string() + ": the entry " + name + " leads out of the folder");
  }
  WriteZip(file_, {{"a", "12345"}, {"b", "12345"}});
  // Both entries together hold 10 bytes, so a limit of 10 is just enough and 9 is not.
  EXPECT_EQ(Complaint(10), "");
  to_.Clear();
  EXPECT_EQ(Complaint(9), file_.string() + ": it holds more than 9 bytes");
  WritableFolder(folder_).Write("pack.zip", "no zip");
  EXPECT_THAT(Complaint(), testing::HasSubstr("Not a zip archive"));
  EXPECT_TRUE(to_.List().empty());
}

TEST_F(ZipTest, NoticesDamageInAnEntry) {
  WriteZip(file_, {{"a", "12345"}});
  std::string bytes = *Folder(folder_).Read("pack.zip");
  // Turns 12345 into 22345 without touching the stored checksum. This works only because the
  // content lies uncompressed in the archive.
  bytes[bytes.find("12345")] = '2';
  WritableFolder(folder_).Write("pack.zip", bytes);
  EXPECT_THAT(Complaint(), testing::HasSubstr("a: CRC error"));
  EXPECT_EQ(to_.Read("a"), std::nullopt);
}

}  // namespace
}  // namespace engine
