#include <curl/curl.h>
#include <gmock/gmock.h>

#include "engine/base/files/Files.h"
#include "engine/base/run/Clock.h"
#include "engine/net/Network.h"
#include "engine/net/Request.h"
#include "support/HttpServer.h"
#include "support/TempFolder.h"

namespace engine {
namespace {

using testing::HasSubstr;

class RequestTest : public testing::Test {
 protected:
  RequestTest() { Network::Instance().SetReachability(Reachability::Local); }
  ~RequestTest() override { EndRun(); }

  static HttpServer::Answer Answer(const HttpServer::Request& question) {
    if (question.path == "/missing") return {.status = 404, .body = "no such page"};
    if (question.path == "/hang") return {.body = "begin", .hangs = true};
    if (question.path == "/loop") return {.status = 302, .headers = "Location: /loop\r\n"};
    if (question.path == "/home") return {.status = 302, .body = "moved", .headers = "Location: /echo\r\n"};
    return {.body = question.method + ' ' + question.path + '\n' + question.headers + '\n' + question.body};
  }
  // Does what the app does in each headless step.
  void Step() {
    Clock::Instance().BeginStep(0, 0);
    Network::Instance().WaitUntilIdle();
    Worker::Instance().RunPosted();
    Network::Instance().Poll();
  }

  HttpServer server_{Answer};
  TempFolder folder_;
};

TEST_F(RequestTest, SendsQueryHeadersAndBody) {
  Request request({.address = server_.Address("/echo?a=1"),
                   .query = {{"name", "ä&b=c"}, {"none", ""}},
                   .headers = {{"X-Time", "5\r\nX-Forged: 1"}},
                   .post = "{\"id\":1}"});
  int heard = 0;
  request.OnDone([&] { ++heard; });
  EXPECT_FALSE(request.Done());
  Step();
  Step();
  EXPECT_EQ(heard, 1);
  ASSERT_TRUE(request.Succeeded()) << request.Error();
  EXPECT_EQ(request.Status(), 200);
  EXPECT_EQ(request.Progress(), 1);
  EXPECT_EQ(request.BytesSoFar(), static_cast<int64_t>(request.Body().size()));
  EXPECT_THAT(request.Body(), testing::StartsWith("POST /echo?a=1&name=%C3%A4%26b%3Dc&none=\n"));
  EXPECT_THAT(request.Body(), HasSubstr("Content-Type: application/json\r\n"));
  EXPECT_THAT(request.Body(), HasSubstr("X-Time: 5X-Forged: 1\r\n"));
  EXPECT_THAT(request.Body(), testing::EndsWith("\n{\"id\":1}"));
}

TEST_F(RequestTest, ReportsWhyItFailed) {
  const struct {
    RequestParams question;
    Request::Failure failure;
    std::string error;
  } cases[] = {
      {{.address = server_.Address("/missing")}, Request::Failure::Protocol, "the server answered 404"},
      {{.address = server_.Address("/loop")}, Request::Failure::Protocol, "too many redirects"},
      {{.address = server_.Address("/hang"), .timeOut = 0.05},
       Request::Failure::Connection,
       curl_easy_strerror(CURLE_OPERATION_TIMEDOUT)},
      {{.address = "http://127.0.0.1:1/"}, Request::Failure::Connection, curl_easy_strerror(CURLE_COULDNT_CONNECT)},
      {{.address = "http://example.com/"},
       Request::Failure::Connection,
       "refused an address without https: http://example.com/"},
      {{.address = "file:///etc/passwd"},
       Request::Failure::Connection,
       "refused an address without https: file:///etc/passwd"},
  };
  for (const auto& [question, failure, error] : cases) {
    const Request request(question);
    Step();
    EXPECT_TRUE(request.Done()) << question.address;
    EXPECT_EQ(request.Failed(), failure) << question.address;
    EXPECT_EQ(request.Error(), error);
  }
}

TEST_F(RequestTest, FailsInTheNextStepWithoutANetwork) {
  Network::Instance().SetReachability(Reachability::None);
  const Request request({.address = server_.Address("/echo")});
  Network::Instance().Poll();
  EXPECT_FALSE(request.Done());
  Clock::Instance().BeginStep(0, 0);
  Network::Instance().Poll();
  EXPECT_EQ(request.Error(), "there is no network");
}

TEST_F(RequestTest, SendsCookiesOnlyToTheirHost) {
  HttpServer other(Answer);
  HttpServer away([&](const HttpServer::Request&) {
    return HttpServer::Answer{.status = 307, .headers = "Location: " + other.Address("/echo") + "\r\n"};
  });
  const Request plain({.address = away.Address()}),
      secret({.address = away.Address(), .headers = {{"cookie", "auth_token=1"}}});
  const Request home({.address = server_.Address("/home"), .headers = {{"Cookie", "auth_token=1"}}, .post = "x"});
  Step();
  EXPECT_THAT(plain.Body(), testing::StartsWith("GET /echo\n"));
  EXPECT_EQ(secret.Error(), "refused a redirect to " + other.Address("/echo"));
  EXPECT_THAT(home.Body(), testing::AllOf(testing::StartsWith("GET /echo\n"), HasSubstr("auth_token=1")));
}

TEST_F(RequestTest, RejectsRepliesAboveTheSizeLimit) {
  const Folder files(folder_);
  const Request longer({.address = server_.Address("/echo"), .maxBytes = 5});
  const Request file({.address = server_.Address("/echo"), .maxBytes = 5, .file = folder_.Path() / "long"});
  Step();
  EXPECT_EQ(longer.Error(), "the reply is longer than 5 bytes");
  EXPECT_EQ(file.Error(), longer.Error());
  EXPECT_THAT(files.List(), testing::IsEmpty());
}

TEST_F(RequestTest, SavesOnlyCompleteFiles) {
  const Folder files(folder_);
  const auto into = [&](const std::string& name) { return folder_.Path() / "packs" / name; };
  const Request whole({.address = server_.Address("/home"), .file = into("whole")});
  const Request missing({.address = server_.Address("/missing"), .file = into("missing")});
  {
    const Request dropped({.address = server_.Address("/hang"), .file = into("dropped")});
    while (dropped.BytesSoFar() == 0) Network::Instance().Poll();
    EXPECT_GT(dropped.Progress(), 0);
    EXPECT_LT(dropped.Progress(), 1);
  }
  Step();
  EXPECT_THAT(files.List(), testing::ElementsAre("packs/whole"));
  EXPECT_THAT(*files.Read("packs/whole"), testing::StartsWith("GET /echo\n"));
  EXPECT_EQ(whole.Body(), "");
  EXPECT_EQ(missing.Status(), 404);
}

TEST_F(RequestTest, FetchAnswersWithAPromise) {
  std::string heard;
  Fetch({.address = server_.Address("/echo")}).Then([&](const Reply& reply) { heard += std::to_string(reply.status); });
  Fetch({.address = server_.Address("/missing")}).Fail([&](const std::string& error) { heard += " " + error; });
  Step();
  EXPECT_EQ(heard, "");
  Step();
  EXPECT_EQ(heard, "200 the server answered 404");
  Fetch({.address = server_.Address("/hang")});  // still in progress when the run ends
}

class Listener : public Referable {
 public:
  void OnAnswer(const int& answer) { sum += answer; }
  int sum = 0;
};

TEST_F(RequestTest, PromisesNeverCallBackSynchronously) {
  const Promise<int> promise;
  Listener listener;
  auto gone = std::make_unique<Listener>();
  int heard = 0;
  promise.Then(On<&Listener::OnAnswer>(&listener));
  promise.Then(On<&Listener::OnAnswer>(gone.get()));
  promise.Then(*gone, [&](int) { ++heard; });
  promise.Fail([&](const std::string&) { ++heard; });
  promise.Resolve(5);
  promise.Resolve(6);
  promise.Reject("too late");
  promise.Then(On<&Listener::OnAnswer>(&listener));
  gone.reset();
  EXPECT_EQ(listener.sum, 0);
  Step();
  EXPECT_EQ(listener.sum, 10);
  EXPECT_EQ(heard, 0);

  Promise<int>::Rejected("").Fail([&](const std::string&) { ++heard; });
  EXPECT_EQ(heard, 0);
  Step();
  EXPECT_EQ(heard, 1);
}

}  // namespace
}  // namespace engine
