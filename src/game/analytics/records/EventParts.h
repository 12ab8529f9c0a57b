#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/utils/Properties.h"

/// The parts that an event's record is made of. Each part adds its keys; most take the value from the caller.
namespace game::TLog {

/// Whether the saved game is loaded.
bool IsGameLoaded();

/// Adds the value that game::Facts has under the name `fact`.
void AddFact(Properties& properties, std::string_view key, std::string_view fact);
/// Adds the common parameters. Does nothing until the saved game is loaded.
void AddBasicParams(Properties& properties);
void AddStoreSession(Properties& properties);

struct Part {
  static constexpr int kValueCount = 0;
  static constexpr bool kNeedsLoadedGame = false;
};
struct ValuePart : Part {
  static constexpr int kValueCount = 1;
  std::string_view key;
  constexpr explicit ValuePart(std::string_view key) : key(key) {}
};

// Keys whose value the caller gives

struct Text : ValuePart {
  using ValuePart::ValuePart;
  void Add(Properties& properties, std::string_view value) const { properties[key] = value; }
};
/// Left out if the text is empty.
struct TextIfAny : ValuePart {
  using ValuePart::ValuePart;
  void Add(Properties& properties, std::string_view value) const {
    if (!value.empty()) properties[key] = value;
  }
};

/// A number, or an enum as its number.
struct Number : ValuePart {
  using ValuePart::ValuePart;
  template <class T>
  requires(!std::same_as<T, bool>) void Add(Properties& properties, T value) const { properties[key] = AsText(value); }
};
/// Left out if the number is -1.
struct NumberIfSet : ValuePart {
  using ValuePart::ValuePart;
  void Add(Properties& properties, int value) const {
    if (value != -1) properties[key] = AsText(value);
  }
};
struct NumberIfPositive : ValuePart {
  using ValuePart::ValuePart;
  void Add(Properties& properties, int value) const {
    if (value > 0) properties[key] = AsText(value);
  }
};

/// A bool, written as one of two words.
struct Choice : ValuePart {
  std::string_view yes, no;
  constexpr Choice(std::string_view key, std::string_view yes, std::string_view no)
      : ValuePart(key), yes(yes), no(no) {}
  void Add(Properties& properties, bool value) const { properties[key] = value ? yes : no; }
};
struct Flag : Choice {
  constexpr explicit Flag(std::string_view key) : Choice(key, "True", "False") {}
};

struct List : ValuePart {
  char separator;
  constexpr explicit List(std::string_view key, char separator = ',') : ValuePart(key), separator(separator) {}
  template <class T>
  void Add(Properties& properties, const std::vector<T>& values) const {
    properties[key] = Joined(values, separator, [](const T& value) { return AsText(value); });
  }
};

/// A reward, as the analytics SDK lists it.
struct Asset {
  int rewardType;  ///< energy 0, coins 1, diamonds 2, merge items 3
  std::string configId;
  int count;
};
/// Rewards as JSON. Only the analytics SDK gets them.
struct Assets : ValuePart {
  using ValuePart::ValuePart;
  void Add(Properties& properties, const std::vector<Asset>& rewards) const;
};

/// Rewards as JSON, each as an id and a count with the given names.
struct AssetCounts : ValuePart {
  const char *idKey, *countKey;
  constexpr AssetCounts(std::string_view key, const char* idKey, const char* countKey)
      : ValuePart(key), idKey(idKey), countKey(countKey) {}
  void Add(Properties& properties, const std::vector<Asset>& rewards) const;
};

// Keys with a value of their own

struct Fixed : Part {
  std::string_view key, value;
  constexpr Fixed(std::string_view key, std::string_view value) : key(key), value(value) {}
  void Add(Properties& properties) const { properties[key] = value; }
};
struct Fact : Part {
  std::string_view key, fact;
  constexpr Fact(std::string_view key, std::string_view fact) : key(key), fact(fact) {}
  void Add(Properties& properties) const { AddFact(properties, key, fact); }
};

struct CommonParameters : Part {
  void Add(Properties& properties) const { AddBasicParams(properties); }
};
/// The common parameters, which describe the player and the board in nearly every record.
inline constexpr CommonParameters kCommon;

/// The current chapter and its place in the story line.
struct StoryLine : Part {
  void Add(Properties& properties) const {
    for (const char* key : {"chapter_id", "line_id", "line_seq"}) AddFact(properties, key, std::string("story.") + key);
  }
};
inline constexpr StoryLine kStoryLine;
inline constexpr Fact kStoryId{"story_id", "story.story_id"}, kScene{"scene", "story.scene"},
    kTalk{"talk", "story.talk"}, kOrder{"order", "story.order"};

inline constexpr Fact kMatchLevel{"current_level", "match_level"}, kChapter{"current_chapter", "chapter"};

struct StoreSession : Part {
  void Add(Properties& properties) const { AddStoreSession(properties); }
};
/// Identifies the store session, which lasts from one opening of the store to the next.
inline constexpr StoreSession kStoreSession;

/// Suppresses the event until the saved game is loaded.
struct OnceLoaded : Part {
  static constexpr bool kNeedsLoadedGame = true;
  void Add(Properties&) const {}
};
inline constexpr OnceLoaded kOnceLoaded;

}  // namespace game::TLog
