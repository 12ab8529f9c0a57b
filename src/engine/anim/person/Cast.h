#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/person/Rig.h"
#include "engine/base/run/PerRun.h"

namespace engine {

/// How somebody looks; "" is their usual face or pose.
struct Appearance {
  std::string who, face, pose;
  /// Clothes that take the place of their own.
  std::vector<std::string> chosen;
};

/// All persons of the game. They share one rig and differ in size, skins and habits.
class Cast : public Singleton<Cast> {
 public:
  struct Pose {
    Stance bones;
    std::vector<std::string> skins;
  };
  struct Face : Pose {
    /// By slot: "lids" is "half".
    std::map<std::string, std::string> parts;
  };
  struct Member {
    std::vector<std::string> skins;
    Stance bones;
    std::string face, pose;
    /// Of eyes, lids and mouth: "lash" or "plain".
    std::string style;
    std::map<std::string, Pose, std::less<>> poses;
    /// For hats, above a portrait.
    float headroom;
  };
  /// What flies from a piece that was just put on.
  struct Sparkles {
    std::string skin;
    int count = 0;
    double seconds = 0;
    Vec2 reach, size;
    float turn = 0;
  };

  /// None when the content has no persons.
  const std::shared_ptr<const engine::Rig>& Rig() const { return rig_; }
  const Sparkles& ChangeSparkles() const { return sparkles_; }

  // None for a name that does not exist
  const Member* FindMember(std::string_view who) const;
  const Face* FindFace(std::string_view name) const;
  bool HasCrop(std::string_view name) const { return crops_.count(name) > 0; }

  // For a person, a face and a pose that exist
  const Face& FaceOf(const Appearance& look) const;
  const Pose& PoseOf(const Appearance& look) const;
  /// All that they wear, from the skin outwards. `moving` is what their animations put on.
  std::vector<std::string> SkinsOf(const Appearance& look, const SkinList& moving) const;
  /// Whether nobody wears both.
  bool Replaces(const std::string& skin, const std::string& other) const;
  /// What of the rig's drawing is seen: portraits hang on the neck, so that they fit tall and small persons.
  Rect CropBox(std::string_view who, std::string_view crop) const;

 private:
  friend class Singleton<Cast>;
  struct Crop {
    Rect box;
    bool atNeck;
  };

  Cast();
  void Read(const Json& json);
  Pose ReadPose(const Json& json) const;
  std::string Styled(const std::string& style, const std::string& slot, const std::string& name) const;

  std::shared_ptr<const engine::Rig> rig_;
  std::map<std::string, Member, std::less<>> members_;
  std::map<std::string, Face, std::less<>> faces_;
  std::map<std::string, Crop, std::less<>> crops_;
  /// By slot: the slots that its clothes take off.
  std::map<std::string, std::vector<std::string>, std::less<>> replaces_;
  Sparkles sparkles_;
};

}  // namespace engine
