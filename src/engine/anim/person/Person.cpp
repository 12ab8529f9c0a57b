/*
 * Gives a skeleton the looks and small habits of a person from Cast: breathing, blinking, talking
 * and changing clothes. The setters check names and store them in look_; SetWho has to succeed
 * first, because it brings the rig and resets the rest. Move advances the clock of each habit, and
 * the two AddTo methods read those clocks to add bone changes and skins to what Skeleton
 * contributes. New clothes can wait in next_ until the change animation has reached the right
 * moment.
 */
#include "engine/anim/person/Person.h"

#include <algorithm>
#include <cmath>

#include "engine/anim/Description.h"
#include "engine/anim/Ease.h"
#include "engine/base/run/Log.h"

namespace engine {
namespace {

// Used for pictures that don't exist in the person's own colours.
constexpr const char* kPlainColours = "mila";

// Seconds from one blink to the next. One blink in six is followed by a second one.
constexpr float kShortestPause = 2.4f, kLongestPause = 5.2f;
constexpr float kDoubleBlinkChance = 1.0f / 6, kPauseBetweenTwo = 0.12f;
// Seconds until the lowest point of the bounce, when new clothes appear.
constexpr double kPieceAppears = 0.09;

}  // namespace

// ---- looks

bool Person::Known(bool exists, std::string_view what, std::string_view name) const {
  // Logs and hands the answer back, so that callers can refuse a name in the same condition.
  if (!exists) Log::Error("There is no " + std::string(what) + " \"" + std::string(name) + "\" for a person.");
  return exists;
}

void Person::SetUp(std::string_view text) {
  constexpr std::string_view kKind = "person/";
  if (text.starts_with(kKind)) text.remove_prefix(kKind.size());
  const Description wanted(text);
  // SetWho would restart breathing and blinking, so it is skipped for the same person. It runs
  // before SetPose, which looks the pose up among that person's poses. Values absent from the text
  // arrive below as "" and bring back the usual look.
  if (wanted.Name() != look_.who) SetWho(wanted.Name());
  SetFace(wanted.Value("face"));
  SetPose(wanted.Value("pose"));
  SetClothes(wanted.List("skins"));
  const std::string crop = wanted.Value("crop");
  SetCrop(crop.empty() ? "full" : crop);
  SetMirrored(wanted.Value("flip") == "1");
  if (const std::string gesture = wanted.Value("does"); !gesture.empty()) SetAnimation(gesture, false);
}

void Person::SetWho(std::string_view who) {
  const Cast& cast = Cast::Instance();
  if (!Known(cast.FindMember(who) != nullptr, "name", who)) return;
  look_ = {.who = std::string(who)};
  SetRig(cast.Rig());
  // The same crop can mean another box for another person, so it is worked out again.
  SetCrop(crop_);
  random_.seed(static_cast<uint32_t>(std::hash<std::string_view>()(who)));
  // Breathing starts up to 2 seconds into its loop, so that persons who appear together needn't
  // breathe in step.
  breath_ = {FindHabit("breathe"), true, RandomBetween(0, 2)};
  nextBlink_ = RandomBetween(0.5f, kLongestPause);
  blink_ = talk_ = change_ = {};
  next_.reset();
}

void Person::SetFace(std::string_view face) {
  if (!face.empty() && !Known(Cast::Instance().FindFace(face) != nullptr, "face", face)) return;
  look_.face = face;
  OutfitChanged();
}

void Person::SetPose(std::string_view pose) {
  // Without a person there is no member, and any pose but "" is refused.
  const Cast::Member* member = Cast::Instance().FindMember(look_.who);
  if (!pose.empty() && !Known(member && member->poses.count(pose) > 0, "pose", pose)) return;
  look_.pose = pose;
  OutfitChanged();
}

void Person::SetClothes(std::vector<std::string> skins) {
  // Unknown skins are logged and left out, while the others are still put on. Without a rig, none
  // is accepted.
  std::erase_if(skins,
                [this](const std::string& skin) { return !Known(Rig() && Rig()->FindSkin(skin), "skin", skin); });
  look_.chosen = std::move(skins);
  // Setting clothes directly cancels a change that is still waiting, which would otherwise
  // overwrite them.
  next_.reset();
  OutfitChanged();
}

void Person::SetCrop(std::string_view crop) {
  const Cast& cast = Cast::Instance();
  if (!Known(cast.HasCrop(crop), "crop", crop)) return;
  crop_ = crop;
  // Without a person the name is just remembered, and SetWho works out the box later.
  if (!look_.who.empty()) view_ = cast.CropBox(look_.who, crop);
}

engine::Outfit Person::Outfit(const SkinList& moving) const {
  engine::Outfit outfit;
  for (const std::string& name : Cast::Instance().SkinsOf(look_, moving)) {
    const Skin* skin = Rig()->FindSkin(name);
    if (!skin) continue;
    outfit.skin.Add(*skin);
    // A skin without pictures works as a set of colours. Each goes to the front, so outer ones
    // come before inner ones, then the person's own colours, then the plain ones. For "hair/red"
    // the entry is the person's name, a space and "hair/red".
    if (!skin->HasPictures()) outfit.colours.insert(outfit.colours.begin(), look_.who + " " + name);
  }
  outfit.colours.insert(outfit.colours.end(), {look_.who, kPlainColours});
  return outfit;
}

// ---- life

const Animation* Person::FindHabit(std::string_view name) const {
  return Rig()->FindAnimation(name);
}

void Person::SetTalking(bool talking) {
  talking_ = talking;
  // If the last round of talking is still running out, it goes on instead of jumping back to its
  // start.
  if (talking && Rig() && !talk_.what) talk_ = {FindHabit("talk")};
  // When talking ends, this lets the current round finish, after which Advance clears it.
  talk_.loop = talking;
}

void Person::PutOn(const std::string& skin) {
  if (!Known(Rig() && Rig()->FindSkin(skin), "skin", skin)) return;
  // Builds on clothes that are still waiting, so a second piece put on within the first moments
  // doesn't lose the first.
  std::vector<std::string> skins = next_.value_or(look_.chosen);
  Cast::Instance().PutOn(skins, skin);
  ChangeInto(std::move(skins), skin);
}

void Person::ChangeInto(std::vector<std::string> skins, const std::string& piece) {
  next_ = std::move(skins);
  pieceSlot_ = SparklingSlot(piece);
  change_ = {FindHabit("change")};
}

// Returns the slot from which sparkles fly. Most pieces have a slot of the same name. The others show in a different
// one, or have no picture and only colour the sample of their kind.
int Person::SparklingSlot(const std::string& piece) const {
  const std::string kind = piece.substr(0, piece.find('/'));
  if (const int own = Rig()->FindSlot(kind); own >= 0) return own;
  for (const std::string& skin : {piece, kind + "/sample"}) {
    const Skin* shown = Rig()->FindSkin(skin);
    if (const int slot = shown ? shown->FirstSlot() : -1; slot >= 0) return slot;
  }
  // For -1, DrawInFront leaves the sparkles out.
  return -1;
}

void Person::Move(double seconds) {
  if (!Rig()) return;
  Skeleton::Move(seconds);
  breath_.Advance(seconds);
  talk_.Advance(seconds);
  Blink(seconds);
  Change(seconds);
}

void Person::Blink(double seconds) {
  // The pause to the next blink doesn't run during a blink, so it counts from the end of the last
  // one.
  if (blink_.what) {
    blink_.Advance(seconds);
    return;
  }
  nextBlink_ -= seconds;
  if (nextBlink_ > 0) return;
  nextBlink_ =
      RandomBetween(0, 1) < kDoubleBlinkChance ? kPauseBetweenTwo : RandomBetween(kShortestPause, kLongestPause);
  const auto& face = Cast::Instance().FaceOf(look_).parts;
  const auto lids = face.find("lids");
  // Faces without lids, or with happy ones, skip this blink. The pause has been drawn anew by
  // then, so the next attempt comes after a normal wait.
  if (lids != face.end() && lids->second != "happy") blink_ = {FindHabit("blink")};
}

void Person::Change(double seconds) {
  if (!change_.what) return;
  change_.Advance(seconds);
  // Clothes wait for 0.09 seconds of the animation: with steps of 0.05 they appear on the second.
  // If a long step ends the animation at once, change_.what is null and they are put on all the
  // same.
  if (!next_ || (change_.what && change_.time < kPieceAppears)) return;
  SetClothes(*std::exchange(next_, {}));
}

void Person::AddTo(Stance& stance) const {
  const Cast& cast = Cast::Instance();
  const auto add = [&stance](const Stance& changes) {
    // Each list must have an entry for every bone of the stance. Since turns and moves add and
    // scales multiply, the order of the contributions doesn't matter.
    for (size_t i = 0; i < stance.size(); ++i) stance[i] += changes[i];
  };
  add(cast.FindMember(look_.who)->bones);
  add(cast.PoseOf(look_).bones);
  add(cast.FaceOf(look_).bones);
  for (const Playing* habit : {&breath_, &blink_, &talk_, &change_}) {
    if (habit->what) habit->what->AddTo(stance, habit->time);
  }
  Skeleton::AddTo(stance);
}

// The mouth rests as soon as the person stops talking. The head may finish its movement.
void Person::AddTo(SkinList& worn) const {
  if (talking_ && talk_.what) talk_.what->AddTo(worn, talk_.time);
  if (blink_.what) blink_.what->AddTo(worn, blink_.time);
  // The skeleton's skins come last, and in Cast::SkinsOf the later of two skins for one part of
  // the face wins, so a gesture overrides talking and blinking.
  Skeleton::AddTo(worn);
}

void Person::DrawInFront(Painter& painter, const Matrix& toWorld, const Paint& paint) {
  if (!change_.what) return;
  const Cast::Sparkles& stars = Cast::Instance().ChangeSparkles();
  // Negative until the new piece shows, which holds the sparkles back until then.
  const double time = change_.time - kPieceAppears;
  const Sprite* piece = pieceSlot_ < 0 ? nullptr : SlotSprite(pieceSlot_);
  const Skin* shape = Rig()->FindSkin(stars.skin);
  const std::string* picture = shape ? shape->Picture(Rig()->FindSlot("spark"), {}) : nullptr;
  const Sprite* star = picture ? Pictures::Instance().Find(*picture) : nullptr;
  if (!piece || !star || time < 0 || time > stars.seconds) return;
  const auto middle = [](const Sprite& sprite) {
    const Vec2 centre = sprite.Area().Centre();
    // The area has y pointing down, the drawing has it pointing up.
    return Vec2{centre.x, -centre.y};
  };
  const float part = static_cast<float>(time / stars.seconds), way = Eased(Ease::OutQuad, part);
  const float swell = std::sin(part * 3.14159265f);
  Paint shine = paint;
  // Full strength for the first half, then fading evenly: 0.5 at part 0.75 and 0 at the end.
  shine.colour = paint.colour.Faded(std::min(1.0f, 2 - 2 * part));
  // The golden angle spreads any number of stars without a visible pattern.
  for (int i = 0; i < stars.count; ++i) {
    // Gives 0, 0.618, 0.236, 0.854 and so on, which spreads the distances evenly for any count.
    // Below, 1 - spread gives the stars with the shortest way the size from stars.size.y.
    const float spread = std::fmod(static_cast<float>(i) * 0.618034f, 1.0f);
    const Vec2 away =
        Matrix::Turned(static_cast<float>(i) * 137.508f) * Vec2{Mix(stars.reach.x, stars.reach.y, spread) * way, 0};
    const float size = Mix(stars.size.x, stars.size.y, 1 - spread) * swell;
    const Vec2 whole = star->Size();
    // Read the matrices from right to left: the star is centred on its own middle, scaled and
    // turned there, then moved to the piece and outwards. In another order it would swing around a
    // corner.
    painter.Draw(*star,
                 toWorld * Matrix::Moved(middle(*piece) + away) * Matrix::Turned(-stars.turn * part) *
                     Matrix::Scaled({size, size}) * Matrix::Moved(-middle(*star)),
                 {0, -whole.y, whole.x, whole.y}, shine);
  }
}

}  // namespace engine
