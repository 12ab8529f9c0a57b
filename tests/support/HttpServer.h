#pragma once

#include <functional>
#include <string>
#include <thread>

/// A local web server for tests. Answers one request at a time on its own thread.
class HttpServer {
 public:
  struct Request {
    std::string method, path;
    /// All header lines as received.
    std::string headers;
    std::string body;
  };
  struct Answer {
    int status = 200;
    std::string body;
    /// Further header lines, each ending with "\r\n".
    std::string headers;
    /// Never completes the answer, and keeps the connection open until the server ends.
    bool hangs = false;
  };

  explicit HttpServer(std::function<Answer(const Request&)> answer);
  ~HttpServer();
  HttpServer(const HttpServer&) = delete;
  HttpServer& operator=(const HttpServer&) = delete;

  /// Returns "http://127.0.0.1:12345" + path.
  std::string Address(const std::string& path = "") const;

 private:
  void Serve();
  /// Returns false if the connection stays open.
  bool AnswerOne(int connection);

  std::function<Answer(const Request&)> answer_;
  int listening_, port_;
  std::thread thread_;
};
