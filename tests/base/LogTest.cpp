/*
 * Checks the way of a message from Log to its listeners, and that WithoutSecrets hides the names
 * in email addresses. The fixture's listener records what it hears, followed by the place of the
 * failure if there is one.
 */
#include <gmock/gmock.h>

#include <stdexcept>
#include <thread>

#include "engine/base/files/Secrets.h"
#include "engine/base/run/Log.h"

namespace engine {
namespace {

using testing::ElementsAre;

class LogTest : public testing::Test {
 protected:
  LogTest() {
    Log::Instance().Listeners.Add([this](const std::string& text, const std::string& stack, LogType) {
      heard_.push_back(stack.empty() ? text : text + " in " + stack);
      // If listeners heard messages sent by listeners, this one would call itself without end.
      Log::Warning("said by a listener");
    });
  }
  ~LogTest() override { EndRun(); }
  std::vector<std::string> heard_;
};

TEST_F(LogTest, MessagesFromListenersReachNoListener) {
  Log::Error("a");
  Log::Error("b");
  EXPECT_THAT(heard_, ElementsAre("a", "b"));
}

TEST_F(LogTest, DeliversOtherThreadsMessagesOnTheMainThread) {
  std::thread([] { Log::Error("far"); }).join();
  // The thread has ended, but its message waits until DeliverPosted is called here.
  EXPECT_THAT(heard_, ElementsAre());
  Log::Instance().DeliverPosted();
  EXPECT_THAT(heard_, ElementsAre("far"));
}

TEST_F(LogTest, TryOrLogReportsWhereItFailed) {
  Log::Instance().SetFilter(Log::Filter::ErrorsOnly);
  Log::Info("not heard");
  EXPECT_FALSE(TryOrLog("Shop::Open", [] { throw std::runtime_error("no money"); }));
  EXPECT_TRUE(TryOrLog("Shop::Open", [] {}));
  EXPECT_THAT(heard_, ElementsAre("no money in Shop::Open"));
}

TEST(SecretsTest, HidesEmailNamesButNotPictureNames) {
  EXPECT_EQ(WithoutSecrets("from ada.l@163.com"), "from *****@163.com");
  // An @ followed by a scale such as 2x belongs to a picture's name, so the text stays as it is.
  const std::string pictures = "gem@2x.pix and hair@1.3x.pix are damaged";
  EXPECT_EQ(WithoutSecrets(pictures), pictures);
}

}  // namespace
}  // namespace engine
