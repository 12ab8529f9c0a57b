#pragma once

#include <optional>
#include <random>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/person/Cast.h"
#include "engine/anim/person/Skeleton.h"

namespace engine {

/// A member of the cast, alive: breathes and blinks, and talks while told to. Gestures are animations, such as "nod"
/// and "wave". Unknown names are logged and change nothing.
class Person : public Skeleton {
 public:
  /// Reads a description: "mila?face=smile&pose=talk&skins=dress/dress1-01,hat/straw&crop=bust&flip=1". "person/" may
  /// stand before it.
  void SetUp(std::string_view description);

  const std::string& Who() const { return look_.who; }
  void SetWho(std::string_view who);
  // "" = the person's usual one
  void SetFace(std::string_view face);
  void SetPose(std::string_view pose);
  /// Sets clothes that replace the person's own.
  void SetClothes(std::vector<std::string> skins);
  /// Puts on one piece in place of those that it replaces, with a little bounce and sparkles.
  void PutOn(const std::string& skin);
  /// Changes all clothes at once, in the same way. The sparkles fly from `piece`.
  void ChangeInto(std::vector<std::string> skins, const std::string& piece);
  /// `crop` is "full", "bust" or "head".
  void SetCrop(std::string_view crop);
  void SetTalking(bool talking);
  bool IsBlinking() const { return blink_.what != nullptr; }
  /// Ends a blink, so that a picture can be taken.
  void OpenEyes() { blink_ = {}; }

 protected:
  void Move(double seconds) override;
  void AddTo(Stance& stance) const override;
  void AddTo(SkinList& worn) const override;
  engine::Outfit Outfit(const SkinList& moving) const override;
  Rect View() const override { return view_; }
  void DrawInFront(Painter& painter, const Matrix& toWorld, const Paint& paint) override;

 private:
  const Animation* FindHabit(std::string_view name) const;
  bool Known(bool exists, std::string_view what, std::string_view name) const;
  float RandomBetween(float low, float high) { return std::uniform_real_distribution<float>(low, high)(random_); }
  void Blink(double seconds);
  void Change(double seconds);
  int SparklingSlot(const std::string& piece) const;

  Appearance look_;
  std::string crop_ = "full";
  Rect view_{0, 0, 1, 1};

  /// Random numbers of their own, so that a blink never changes what the game draws next.
  std::minstd_rand random_;
  Playing breath_, blink_, talk_, change_;
  bool talking_ = false;
  double nextBlink_ = 0;

  /// What they are about to wear, and the slot from which the sparkles fly.
  std::optional<std::vector<std::string>> next_;
  int pieceSlot_ = -1;
};

}  // namespace engine
