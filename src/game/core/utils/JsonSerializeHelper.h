#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/run/Log.h"
#include "engine/base/run/Worker.h"
#include "engine/base/text/Json.h"
#include "engine/base/text/TypeName.h"

namespace game::JsonSerializeHelper {

/// Converts large records to JSON in the background. `callBack` gets the texts in the same order, in a later frame. A
/// record that can't be converted is logged and gives an empty text.
template <class T>
void DoSerialize(std::vector<T> records, std::function<void(std::vector<std::string>)> callBack) {
  const size_t count = records.size();
  const auto write = [records = std::move(records)] {
    std::vector<std::string> texts;
    for (const T& record : records) {
      texts.emplace_back();
      engine::TryOrLog("writing " + engine::TypeName(typeid(T)), [&] { texts.back() = engine::ToJson(record); });
    }
    return texts;
  };
  engine::Worker::Instance().Run(write, [=](std::optional<std::vector<std::string>> texts) {
    callBack(texts ? std::move(*texts) : std::vector<std::string>(count));
  });
}

}  // namespace game::JsonSerializeHelper
