#pragma once

namespace game {

/// Particle effects on a character who is dressed.
enum class DressEffect {
  None,
  // Changes, named by what they highlight
  Person,
  Part,
  Small,
  Hair,
  Face,
  Eye,
  Lip,
  Bag,
  Necklace,
  Tie,
  Room,
  Bling,
  Ding,
  // Tools at work
  Wash,
  WashHair,
  ArmHair,
  LegHair,
  BlowHair,
  Steam,
  Spray,
  Perfume,
  Dye,
  Trim,
  Iron
};

/// Places on a person. `Hand` is the near hand and `HandR` the other one.
enum class DressSpot { Centre, Hair, Face, Eyes, Lips, Ears, Neck, Tie, Hand, HandR, Bag, GiftBox, Feet, Arm, Legs };

}  // namespace game
