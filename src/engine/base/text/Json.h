#pragma once

#include <atomic>
#include <cmath>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/run/DateTime.h"
#include "engine/base/text/JsonValue.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/TypeName.h"
#include "engine/base/values/Fields.h"
#include "engine/base/values/OrderedMap.h"

namespace engine {

/// A field whose value is a method's result when the record is written, and which is never read:
///
///     int Kind() const;
///     FIELDS((std::string, Id), (WriteOnly<&Item::Kind>, KindOfItem))
template <auto method>
struct WriteOnly {
  template <class T>
  static auto Of(const T& record) {
    return (record.*method)();
  }
  friend bool operator==(WriteOnly, WriteOnly) = default;
};

template <class T>
inline constexpr bool kIsWriteOnly = false;
template <auto method>
inline constexpr bool kIsWriteOnly<WriteOnly<method>> = true;

/// Writes records with FIELDS, and everything their fields can hold, as JSON without spaces.
class JsonWriter {
 public:
  std::string text;

  void Write(bool value) { text += value ? "true" : "false"; }
  void Write(std::string_view value) { AppendQuoted(text, value); }
  void Write(const std::string& value) { Write(std::string_view(value)); }
  void Write(const char* value) { Write(std::string_view(value)); }
  void Write(DateTime value) { Write(value.ToIso()); }
  void Write(const Json& value) { text += value.dump(); }

  template <Numeric T>
  void Write(T value) {
    if constexpr (std::is_floating_point_v<T>) {
      if (!std::isfinite(value)) return Write(ToText(value));
    }
    AppendNumber(text, NumberOf(value));
  }
  template <class T>
  void Write(const std::optional<T>& value) {
    WriteOrNull(value);
  }
  template <class T>
  void Write(const std::shared_ptr<T>& value) {
    WriteOrNull(value);
  }
  template <class T>
  void Write(const std::vector<T>& list) {
    text += '[';
    for (size_t i = 0; i < list.size(); ++i) {
      if (i > 0) text += ',';
      Write(list[i]);
    }
    text += ']';
  }
  template <class Key, class T>
  void Write(const OrderedMap<Key, T>& map) {
    Members members(*this);
    for (const auto& [key, value] : map) {
      if constexpr (std::is_convertible_v<Key, std::string_view>) {
        members.Name(key);
      } else {
        members.Name(ToText(key));
      }
      Write(value);
    }
  }
  template <HasFields T>
  void Write(const T& record) {
    Members members(*this);
    EachField(record, [&]<class F>(std::string_view name, const F& field) {
      members.Name(name);
      if constexpr (kIsWriteOnly<F>) {
        Write(F::Of(record));
      } else {
        Write(field);
      }
    });
  }

 private:
  class Members {
   public:
    explicit Members(JsonWriter& writer) : writer_(writer) { writer_.text += '{'; }
    ~Members() { writer_.text += '}'; }
    void Name(std::string_view name) {
      if (!std::exchange(first_, false)) writer_.text += ',';
      writer_.Write(name);
      writer_.text += ':';
    }

   private:
    JsonWriter& writer_;
    bool first_ = true;
  };

  template <class T>
  void WriteOrNull(const T& value) {
    if (value) {
      Write(*value);
    } else {
      text += "null";
    }
  }
};

/// Who wrote the text. Error messages quote our own text, but text from outside may contain tokens and addresses, so
/// for that they only name the place.
enum class JsonFrom { Us, Outside };

/// Reads JSON into existing records. A member that is missing or has the wrong type leaves its field unchanged; unknown
/// members are skipped. null and "" clear strings, lists, maps and pointers, and leave other fields unchanged.
class JsonReader {
 public:
  explicit JsonReader(JsonFrom from = JsonFrom::Us) : from_(from) {}

  /// Values of the wrong type, each with its path: `Orders[3].Count: "x" is not a whole number that fits`.
  std::vector<std::string> problems;

  /// All overloads return whether the value itself had the right type, even if some of its members did not.
  bool Read(const Json& json, Json& value) {
    value = json;
    return true;
  }
  bool Read(const Json& json, bool& value);
  bool Read(const Json& json, std::string& value);
  bool Read(const Json& json, DateTime& value);

  template <Numeric T>
  bool Read(const Json& json, T& value) {
    if (None(json)) return true;
    const std::optional<T> number = Number<T>(json);
    if (!number)
      return Report(json, std::is_floating_point_v<T> ? "is not a number" : "is not a whole number that fits");
    value = *number;
    return true;
  }
  template <class T>
  bool Read(const Json& json, std::optional<T>& value) {
    if (None(json)) return Empty(value);
    T held = value.value_or(T());
    if (!Read(json, held)) return false;
    value = std::move(held);
    return true;
  }
  template <class T>
  bool Read(const Json& json, std::shared_ptr<T>& value) {
    if (None(json)) return Empty(value);
    if (value) return Read(json, *value);
    auto made = std::make_shared<T>();
    if (!Read(json, *made)) return false;
    value = std::move(made);
    return true;
  }
  template <class T>
  bool Read(const Json& json, std::vector<T>& list) {
    if (None(json)) return Empty(list);
    if (!json.is_array()) return Report(json, "is not a list");
    list.clear();
    list.reserve(json.size());
    for (const Json& element : json) {
      const Step step(*this, '[' + ToText(list.size()) + ']');
      T item{};
      Read(element, item);
      // Skip null records: code that goes through a list expects a record in every place.
      if constexpr (requires { typename T::element_type; }) {
        if (!item) continue;
      }
      list.push_back(std::move(item));
    }
    return true;
  }
  template <class Key, class T>
  bool Read(const Json& json, OrderedMap<Key, T>& map) {
    if (None(json)) return Empty(map);
    if (!json.is_object()) return Report(json, "is not an object");
    map = {};
    for (const auto& [name, member] : json.items()) {
      const Step step(*this, from_ == JsonFrom::Us ? '.' + name : '[' + ToText(map.Count()) + ']');
      if constexpr (std::is_same_v<Key, std::string>) {
        Read(member, map[name]);
      } else if (const std::optional<Key> key = TryParse<Key>(name)) {
        Read(member, map[*key]);
      } else {
        Report(name, "is not a valid key here");
      }
    }
    return true;
  }
  template <HasFields T>
  bool Read(const Json& json, T& record) {
    if (None(json)) return true;
    if (!json.is_object()) return Report(json, "is not an object");
    EachField(record, [&]<class F>(std::string_view name, F& field) {
      if constexpr (!kIsWriteOnly<F>) {
        const auto member = json.find(name);
        if (member == json.end()) return;
        const Step step(*this, '.' + std::string(name));
        Read(*member, field);
      }
    });
    return true;
  }

 private:
  class Step {
   public:
    Step(JsonReader& reader, const std::string& name) : reader_(reader), length_(reader.path_.size()) {
      reader.path_ += name;
    }
    ~Step() { reader_.path_.resize(length_); }

   private:
    JsonReader& reader_;
    size_t length_;
  };

  static bool None(const Json& json) { return json.is_null() || (json.is_string() && json.text().empty()); }
  template <class T>
  static bool Empty(T& value) {
    value = T();
    return true;
  }
  bool Report(const Json& json, std::string_view what);

  /// Also accepts numbers in quotes, because 64-bit numbers are often sent that way.
  template <class T>
  static std::optional<T> Number(const Json& json) {
    if (json.is_string()) return TryParse<T>(json.text());
    if (!json.is_number()) return std::nullopt;
    if constexpr (!std::is_arithmetic_v<T>) {
      const auto number = Number<decltype(NumberOf(T()))>(json);
      return number ? std::optional<T>(FromNumber<T>(*number)) : std::nullopt;
    } else if constexpr (std::is_floating_point_v<T>) {
      return json.get<T>();
    } else if (json.is_number_float()) {
      return TryParse<T>(ToText(json.get<double>()));
    } else {
      return json.is_number_unsigned() ? Fitting<T>(json.get<uint64_t>()) : Fitting<T>(json.get<int64_t>());
    }
  }
  template <class T, class Held>
  static std::optional<T> Fitting(Held number) {
    return std::in_range<T>(number) ? std::optional<T>(static_cast<T>(number)) : std::nullopt;
  }

  JsonFrom from_;
  std::string path_;
};

template <class T>
std::string ToJson(const T& record) {
  // Records of one type are usually about as long as the last one, and growing a long string costs more than writing
  // it.
  static std::atomic<size_t> usualLength = 0;
  JsonWriter writer;
  writer.text.reserve(usualLength + usualLength / 8);
  writer.Write(record);
  usualLength = writer.text.size();
  return std::move(writer.text);
}

/// Parses the text. On failure returns nullopt, and `problem` says what is wrong and where, without quoting the text.
std::optional<Json> ParseJson(std::string_view text, std::string& problem);

/// The result of ReadJson().
struct JsonReading {
  /// False if the text is not JSON or its outermost value has the wrong type. The record is then unchanged.
  bool readable = false;
  std::vector<std::string> problems;
};

template <class T>
[[nodiscard]] JsonReading ReadJson(std::string_view text, T& record, JsonFrom from = JsonFrom::Us) {
  std::string problem;
  const std::optional<Json> json = ParseJson(text, problem);
  if (!json) return {false, {std::move(problem)}};
  JsonReader reader(from);
  const bool readable = reader.Read(*json, record);
  return {readable, std::move(reader.problems)};
}

/// Logs each problem after `name`: as a warning, or as an error if the text was unreadable.
void LogProblems(const JsonReading& reading, std::string_view name);

/// Reads a text into a record and logs all problems, after `name` or else the record's type. Returns false if the text
/// was unreadable.
template <class T>
bool FromJson(std::string_view text, T& record, std::string_view name = {}, JsonFrom from = JsonFrom::Us) {
  const JsonReading reading = ReadJson(text, record, from);
  LogProblems(reading, name.empty() ? TypeName(typeid(T)) : std::string(name));
  return reading.readable;
}

}  // namespace engine
