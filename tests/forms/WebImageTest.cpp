/*
 * Loads pictures with WebImageManager from a small server that the test itself runs, and checks
 * which answers reach the caller as a sprite. Load turns the callback into a plain return value by
 * stepping the game until the answer comes. The server counts its requests, which shows whether a
 * picture came from the cache.
 */
#include <fstream>
#include <sstream>

#include "core/GameTest.h"
#include "engine/base/files/Files.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/pixels/Bitmap.h"
#include "engine/net/Network.h"
#include "game/ui/WebImageManager.h"
#include "support/HttpServer.h"

namespace game {
namespace {

class WebImageTest : public GameTest {
 protected:
  WebImageTest() {
    engine::Files::Instance().SetRoots(folder_.Path(), folder_.Path() / "saved");
    engine::Network::Instance().SetReachability(engine::Reachability::Local);
  }

  std::string PictureBytes() {
    const std::filesystem::path file = folder_.Path() / "sent.png";
    engine::SavePicture(engine::Bitmap(6, 4), file);
    std::ostringstream bytes;
    bytes << std::ifstream(file, std::ios::binary).rdbuf();
    return bytes.str();
  }
  const engine::Sprite* Load(const std::string& url) {
    // Stays empty until the callback runs, which keeps a missing answer apart from an answer of
    // null, the result of a failed load.
    std::optional<const engine::Sprite*> answer;
    WebImageManager::Instance().Load(url, [&](const engine::Sprite* picture) { answer = picture; });
    EXPECT_FALSE(answer) << "comes in a later step";
    for (int step = 0; step < 5000 && !answer; ++step) Step();
    EXPECT_TRUE(answer);
    return answer.value_or(nullptr);
  }
};

TEST_F(WebImageTest, CachesOnlyValidPictures) {
  int asked = 0;
  HttpServer server([&, picture = PictureBytes()](const HttpServer::Request& question) {
    ++asked;
    if (question.path == "/a,b.png") return HttpServer::Answer{.body = picture};
    // The path /text.png gets status 200 with a body that is no picture, so a good status alone
    // must not be enough.
    return HttpServer::Answer{.status = question.path == "/none.png" ? 404 : 200, .body = "no picture"};
  });
  for (int time = 0; time < 2; ++time) {
    const engine::Sprite* picture = Load(server.Address("/a,b.png"));
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->Size(), (engine::Vec2{6, 4}));
  }
  // Two loads but a single request, so the second picture came from the cache.
  EXPECT_EQ(asked, 1);
  for (const char* path : {"/none.png", "/text.png"}) EXPECT_FALSE(Load(server.Address(path))) << path;
  EXPECT_FALSE(Load("http://example.com/a.png")) << "not safe";
  EXPECT_FALSE(Load("file:///etc/passwd"));
}

}  // namespace
}  // namespace game
