#include "support/HttpServer.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <stdexcept>
#include <vector>

HttpServer::HttpServer(std::function<Answer(const Request&)> answer)
    : answer_(std::move(answer)), listening_(socket(AF_INET, SOCK_STREAM, 0)) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  auto* plain = reinterpret_cast<sockaddr*>(&address);
  if (bind(listening_, plain, size) != 0 || listen(listening_, 16) != 0 || getsockname(listening_, plain, &size) != 0) {
    throw std::runtime_error("no port is free for the test's web server");
  }
  port_ = ntohs(address.sin_port);
  thread_ = std::thread([this] { Serve(); });
}

HttpServer::~HttpServer() {
  shutdown(listening_, SHUT_RDWR);
  thread_.join();
  close(listening_);
}

std::string HttpServer::Address(const std::string& path) const {
  return "http://127.0.0.1:" + std::to_string(port_) + path;
}

void HttpServer::Serve() {
  std::vector<int> hanging;
  for (int connection; (connection = accept(listening_, nullptr, nullptr)) >= 0;) {
    if (AnswerOne(connection)) {
      close(connection);
    } else {
      hanging.push_back(connection);
    }
  }
  for (const int connection : hanging) close(connection);
}

bool HttpServer::AnswerOne(int connection) {
  std::string text;
  const auto readUntil = [&](auto enough) {
    char bytes[4096];
    while (!enough()) {
      const ssize_t count = recv(connection, bytes, sizeof bytes, 0);
      if (count <= 0) return false;
      text.append(bytes, count);
    }
    return true;
  };
  if (!readUntil([&] { return text.find("\r\n\r\n") != text.npos; })) return true;
  const size_t line = text.find("\r\n"), head = text.find("\r\n\r\n") + 4, space = text.find(' ');
  Request request{.method = text.substr(0, space),
                  .path = text.substr(space + 1, text.find(' ', space + 1) - space - 1),
                  .headers = text.substr(line + 2, head - line - 4)};
  const size_t length = request.headers.find("Content-Length: ");
  const size_t size = length == request.headers.npos ? 0 : std::strtoul(&request.headers[length + 16], nullptr, 10);
  if (!readUntil([&] { return text.size() >= head + size; })) return true;
  request.body = text.substr(head);

  const Answer answer = answer_(request);
  const std::string reply =
      "HTTP/1.1 " + std::to_string(answer.status) + " Answer\r\n" + answer.headers +
      "Connection: close\r\nContent-Length: " + std::to_string(answer.body.size() + (answer.hangs ? 1 : 0)) +
      "\r\n\r\n" + answer.body;
  for (size_t sent = 0; sent < reply.size();) {
    const ssize_t count = send(connection, reply.data() + sent, reply.size() - sent, MSG_NOSIGNAL);
    if (count <= 0) return true;
    sent += count;
  }
  return !answer.hangs;
}
