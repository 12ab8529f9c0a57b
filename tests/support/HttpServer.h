#pragma once

#include <functional>
#include <string>
#include <thread>

/// A web server on this machine, for tests. Answers one request after the other on a thread of its own.
class HttpServer {
 public:
  struct Question {
    std::string method, path;
    /// All header lines as they came.
    std::string headers;
    std::string body;
  };
  struct Answer {
    int status = 200;
    std::string body;
    /// Further header lines, each with "\r\n".
    std::string headers;
    /// Says nothing more until the server ends.
    bool hangs = false;
  };

  explicit HttpServer(std::function<Answer(const Question&)> answer);
  ~HttpServer();
  HttpServer(const HttpServer&) = delete;
  HttpServer& operator=(const HttpServer&) = delete;

  /// "http://127.0.0.1:12345" + path.
  std::string Address(const std::string& path = "") const;

 private:
  void Serve();
  /// False for a connection that stays open.
  bool AnswerOne(int connection);

  std::function<Answer(const Question&)> answer_;
  int listening_, port_;
  std::thread thread_;
};
