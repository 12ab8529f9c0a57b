/*
 * Holds two fixed tables about slots: kRules has the marks and related slots of each listed one,
 * and kTools has the steps for a few of them. Small helpers and named constants keep the rows
 * short. The lookups go through a table from the top and take the first match. A slot that isn't
 * listed gets a default rule or an empty list of steps, so callers needn't handle a failure. The
 * tables are built once during static initialisation and don't change afterwards.
 */
#include "game/dressup/slots/SlotRules.h"

#include <algorithm>

namespace game {
namespace {

using E = DressEffect;
using Spot = DressSpot;
using Mark = SlotRule::Mark;

// This helper and the next three pair a type number with its section. They take a plain int, so
// the compiler would accept a constant from the wrong group: those with DressUp go into Dress(),
// MakeUp into Face(), DecorateRoom into Wall() and DecorateFurniture into Furniture().
constexpr SkinSlot Dress(int type) {
  return {ChangeSectionType::DressUp, type};
}
constexpr SkinSlot Face(int type) {
  return {ChangeSectionType::MakeUp, type};
}
constexpr SkinSlot Wall(int type) {
  return {ChangeSectionType::Room, type};
}
constexpr SkinSlot Furniture(int type) {
  return {ChangeSectionType::Furniture, type};
}

// The order of the two effects matters: kWhole sets both, while kOnlyAtEnd leaves the first at
// None. Values that a constant omits keep the defaults of Mark, and kNoMark consists of these
// alone.
constexpr Mark kNoMark, kWhole{E::Person, E::Person}, kOnlyAtEnd{E::None, E::Person};
// Both sit at the feet and differ in the second effect, which is Bag for kFeet and Part for
// kSocks. The girl's socks use kFeet, not kSocks.
constexpr Mark kFeet{E::Part, E::Bag, Spot::Feet}, kSocks{E::Part, E::Part, Spot::Feet};
constexpr Mark kBag{E::Part, E::Bag, Spot::Bag}, kGift{E::Part, E::Bag, Spot::GiftBox};
constexpr Mark kHand{E::Small, E::Small, Spot::Hand}, kHandR{E::Small, E::Small, Spot::HandR};
constexpr Mark kTie{E::Tie, E::Tie, Spot::Tie}, kNeck{E::Necklace, E::Necklace, Spot::Neck};
constexpr Mark kHair{E::Hair, E::Hair, Spot::Hair}, kFace{E::Face, E::Face, Spot::Face};
constexpr Mark kEyes{E::Eye, E::Eye, Spot::Eyes}, kEars{E::Small, E::Small, Spot::Ears};
constexpr Mark kRoom{E::None, E::Room};
// kShine adds a fourth value, Bling, which is the second effect of kClean. Rows away from the
// face, such as DryHair and BodyLotion, use kClean too, so a change to its spot affects them as
// well.
constexpr Mark kClean{E::None, E::Bling, Spot::Face}, kShine{E::None, E::Ding, Spot::Face, E::Bling};
// Waxed eyebrows, lip liner and contact lenses use kHairDone too, so it can't be changed with only
// the hair in mind.
constexpr Mark kHairDone{E::None, E::Hair, Spot::Hair}, kEyesDone{E::None, E::Eye, Spot::Eyes};
constexpr Mark kLipsDone{E::None, E::Lip, Spot::Lips}, kNeckDone{E::None, E::Necklace, Spot::Neck};

// Slots get a name here if several rows need them: as the subject of one row and in the lists of
// others.
const SkinSlot kShirt = Dress(DressUpTypeShirt), kTrousers = Dress(DressUpTypeTrousers),
               kDress = Dress(DressUpTypeDress), kGirlDress = Dress(DressUpTypeGirlDress),
               kGirlShort = Dress(DressUpTypeGirlShort), kGirlTrousers = Dress(DressUpTypeGirlTrousers);
const SkinSlot kHairSlot = Face(MakeUpTypeHair), kLips = Face(MakeUpTypeLipsticks), kBrows = Face(MakeUpTypeEyeBrows),
               kShadow = Face(MakeUpTypeEyeShadow), kLashes = Face(MakeUpTypeEyelash), kPupils = Face(MakeUpTypePupil);
// Shared by the two rows that wash the face and name all make-up at once. A new kind of make-up
// has to be added here to be included in both. The pupils are left out.
const std::vector<SkinSlot> kMakeUp{Face(MakeUpTypeBask), kLips, kBrows, kShadow, kLashes};

// A row has a slot, a mark, two lists of slots and a flag, and may stop early. Clothes that
// exclude each other are entered on both sides: kShirt has kDress in its second list, and kDress
// has kShirt and kTrousers in its own. Rows for work on something, such as dyeing hair, name its
// slot in the first list. The flag is set in the rows that remove a suite, bags, a coat or
// glasses. A row with nothing but a slot equals what Find() returns for an unlisted one, but also
// appears in All(), which keeps this order.
const std::vector<SlotRule> kRules = {
    // Clothes
    {kShirt, kWhole, {}, {kDress}},
    {kTrousers, kWhole, {}, {kDress}},
    {Dress(DressUpTypeShoes), kFeet},
    {Dress(DressUpTypeRepairDressUpper), kNoMark, {kShirt}},
    {Dress(DressUpTypeRepairDressTail), kNoMark, {kTrousers}},
    {Dress(DressUpTypeRepairHoles), kOnlyAtEnd, {kShirt, kTrousers}},
    {Dress(DressUpTypeRemoveSuite), kNoMark, {}, {kShirt, kTrousers, kDress}, true},

    // Face and hair
    {kBrows, kFace},
    {Face(MakeUpTypeWaxEyebrows), kHairDone, {kBrows}},
    {kShadow, kEyes},
    {Face(MakeUpTypeApplyEyeMakeup), kHairDone, {kShadow}},
    {kHairSlot, kHair},
    {Face(MakeUpTypeSelectDyeHair), kHair, {kHairSlot}},
    {Face(MakeUpTypeDropHair), kHair, {kHairSlot}},
    {Face(MakeUpTypeDyeHair), kHairDone, {kHairSlot}},
    {Face(MakeUpTypeStraigeHair), kHairDone, {kHairSlot}},
    {Face(MakeUpTypeCombHair), kHairDone, {kHairSlot}},
    {Face(MakeUpTypeBraidHair), kHairDone, {kHairSlot}},
    {Face(MakeUpTypePermHair), kHair, {kHairSlot}},
    {Face(MakeUpTypeCurlHair), kHairDone, {kHairSlot}},
    {Face(MakeUpTypeApplyHairspray), kHairDone, {kHairSlot}},
    {Face(MakeUpTypeHairMaskNoEquip), kHairDone, {kHairSlot}},
    {Face(MakeUpTypeHairMask), kHairDone},
    {Face(MakeUpTypeRinseHairMask), kHairDone, {kHairSlot}},
    {Face(MakeUpTypeApplyEssentialOilComb), kHairDone},
    {Face(MakeUpTypeApplyHairSerum), kClean},
    {Face(MakeUpTypeWashHair), kHairDone, {kHairSlot}},
    {Face(MakeUpTypeDryHair), kClean, {kHairSlot}},
    {Face(MakeUpTypeBask), kFace},
    {kLips, kFace},
    {Face(MakeUpTypeApplyLipAuto), kLipsDone, {kLips}},
    {Face(MakeUpTypeApplyLipMask), kHairDone, {kLips}},
    {Face(MakeUpTypeApplyLipLiner), kHairDone},
    {Face(MakeUpTypeLipHair), kClean},
    {Face(MakeUpTypeEarrings), kEars},
    {Face(MakeUpTypeEaringClean), kHairDone},

    // Care of the skin: each leaves a look of its own
    {Face(MakeUpTypeWashFace), kShine},
    {Face(MakeUpTypeWashFaceV2), kClean},
    {Face(MakeUpTypeWashFaceTools), kShine, {}, kMakeUp},
    {Face(MakeUpTypeApplyWashFaceAndRemoveMakeUp), kClean, {}, kMakeUp},
    {Face(MakeUpTypeAcne), kClean},
    {Face(MakeUpTypeAcnePatch), kClean},
    {Face(MakeUpTypeAnceTreatment), kClean},
    {Face(MakeUpTypeDarkCircles), kEyesDone},
    {Face(MakeUpTypeDarkFacialMask), kClean},
    {Face(MakeUpTypeApplyMask), kNoMark},
    {Face(MakeUpTypeApplyRemoveMask), kClean, {}, {Face(MakeUpTypeApplyMask)}},
    {Face(MakeUpTypeApplyEyeMask), kNoMark},
    {Face(MakeUpTypeRemoveEyeMask), kClean, {}, {Face(MakeUpTypeApplyEyeMask)}},
    {Face(MakeUpTypeWearSteamEyeMask), kClean},
    {Face(MakeUpTypeApplyEyewashSolutions), kClean},
    {Face(MakeUpTypeShaveFace), kClean},
    {Face(MakeUpTypeTrimEyebrow), kClean},
    {Face(MakeUpTypeClearBlackHead), kClean},
    {Face(MakeUpTypeBlackHead), kClean},
    {Face(MakeUpTypeNoseHair), kClean},
    {Face(MakeUpTypeFacialMassage), kClean},
    {Face(MakeUpTypeSteamFace), kClean},
    {Face(MakeUpTypeEssentialOil), kClean},
    {Face(MakeUpTypeSprayFacialToner), kClean},
    {Face(MakeUpTypeApplyToner), kShine},
    {Face(MakeUpTypeApplyEssence), kShine},
    {Face(MakeUpTypeFoundation), kClean},
    {Face(MakeUpTypeApplyFoundation), kShine},
    {Face(MakeUpTypeApplyFoundation2), kNoMark},
    {Face(MakeUpTypeApplyLiquidBlush), kShine},
    {Face(MakeUpTypeTrimPowderContour), kShine},
    {Face(MakeUpTypeApplyFreckles), kShine},
    {Face(MakeUpTypeMakeupFixer), kShine},
    {Face(MakeUpTypeApplySunBlock), kShine},
    {Face(MakeUpTypeWholeBodySunBlock), kOnlyAtEnd},
    {Face(MakeUpTypeGiveNeckMassage), kNeckDone},
    {Face(MakeUpTypeApplyDeodorant), kClean},
    {Face(MakeUpTypeLaserHairRemoval), kClean},
    {Face(MakeUpTypeArmpitHair), kNoMark},
    {Face(MakeUpTypeLegHair), kNoMark},
    {Face(MakeUpTypeApplyBodyHair), kNoMark},
    {Face(MakeUpTypeApplyShaveLeg), kNoMark},
    {Dress(DressUpTypeBodyLotion), kClean},

    // What is worn over it
    {Dress(DressUpTypeBag), kBag},
    {Dress(DressUpTypeRemoveRachaelThings), kOnlyAtEnd, {}, {Dress(DressUpTypeBag), Dress(DressUpTypeGirlBag)}, true},
    {kDress, kWhole, {}, {kShirt, kTrousers}},
    {Dress(DressUpTypeChooseDressType), kWhole},
    {Dress(DressUpTypeDyeDress), kWhole},
    {Dress(DressUpTypeChooseFabric), kWhole},
    {Dress(DressUpTypeIronDress), kOnlyAtEnd},
    {kGirlDress, kWhole, {}, {kGirlShort, kGirlTrousers}},
    {Dress(DressUpTypeGirlShoes), kFeet},
    {Face(MakeUpTypeGirlHair), kHair},
    {Face(MakeUpTypeGirlHairband), kHair},
    {Dress(DressUpTypeGirlBalloon)},
    {Dress(DressUpTypeGirlBrooch)},
    {Face(MakeUpTypeNecklace), kNeck},
    {Dress(DressUpTypeBracelet), kHand},
    {Dress(DressUpTypeBraceletR), kHandR},
    {Dress(DressUpTypeCoat), kWhole},
    {Dress(DressUpTypeRemoveCoat), kWhole, {}, {Dress(DressUpTypeCoat)}, true},
    {Dress(DressUpTypeGlass)},
    {Face(MakeUpTypeRemoveGlass), kFace, {}, {Dress(DressUpTypeGlass)}, true},
    {Dress(DressUpTypeSocks), kSocks},
    {Dress(DressUpTypeTie), kTie},
    {kPupils, kFace},
    {Face(MakeUpTypeWearContactLenses), kHairDone, {kPupils}},
    {Face(MakeUpTypeNailArt)},
    {kLashes, kEyes},
    {Face(MakeUpTypePintLashes), kNoMark, {kLashes}},
    {Face(MakeUpTypeBrushLash), kNoMark, {kLashes}},
    {Face(MakeUpTypeApplyEyeliner), kHairDone, {kLashes}},
    {Face(MakeUpTypeApplyFalseEyelashes), kHairDone, {kLashes}},
    {Face(MakeUpTypeApplyMascara), kHairDone, {kLashes}},
    {Face(MakeUpTypeHairBand), kHair},
    {Dress(DressUpTypeScarf), kWhole},
    {Dress(DressUpTypeHandWear)},
    {Dress(DressUpTypeTattooing)},
    {Dress(DressUpTypeWearPerFume), kOnlyAtEnd},
    {Dress(DressUpTypeWearPerfumeSelect), kOnlyAtEnd},
    {Dress(DressUpTypeGun), kOnlyAtEnd},
    {Dress(DressUpTypeMeditate), kWhole},
    {Face(MakeUpTypeGirlEye)},
    {kGirlShort, kWhole, {}, {kGirlDress}},
    {kGirlTrousers, kWhole, {}, {kGirlDress}},
    {Dress(DressUpTypeGirlBracelet), {E::Part, E::Bag, Spot::Hand}},
    {Dress(DressUpTypeGirlBraceletR), {E::Part, E::Bag, Spot::HandR}},
    {Dress(DressUpTypeGirlBag)},
    {Dress(DressUpGirlHand)},
    {Dress(DressUpTypeGirlSocks), kFeet},
    {Dress(DressUpTypeSusieAnklet), kFeet},
    {Face(MakeUpTypeGirlglass)},
    {Face(MakeUpTypeGirlNecklace), kNeck},
    {Dress(DressUpTypeHat), kHair},
    {Dress(DressUpTypeAddJewelry)},
    {Dress(DressUpTypeAddFeather), kOnlyAtEnd},
    {Dress(DressUpTypeAddBelt)},
    {Dress(DressUpTypePickGiftBox), kGift},
    {Dress(DressUpTypeGoggles), kHair},

    // The room
    {Wall(DecorateRoomTypeWall), kRoom},
    {Wall(DecorateRoomTypeFloor), kRoom},
    {Wall(DecorateRoomTypeLights), kRoom},
    {Furniture(DecorateFurnitureTypePlant), kRoom},
    {Furniture(DecorateFurnitureTypeCarpet), kRoom},
    {Furniture(DecorateFurnitureTypeChair), kRoom},
    {Furniture(DecorateFurnitureTypeLamp), kRoom},
    {Furniture(DecorateFurnitureTypeWallArt), kRoom},
    {Furniture(DecorateFurnitureTypeShelf), kRoom},
    {Furniture(DecorateFurnitureTypeDesk), kRoom},
    {Dress(DressUpTypeAddMask)},
};

struct Tools {
  SkinSlot slot;
  std::vector<ToolStep> steps;
};
// Each slot here also has a row in kRules, but the two tables are searched separately. The steps
// keep their order. Those for the leg hair begin with one that has no effect, followed by eight
// whose last value counts from 0 to 7.
const std::vector<Tools> kTools = {
    {Face(MakeUpTypeWashFace), {{E::Wash, Spot::Face, 3}}},
    {Face(MakeUpTypeWashHair), {{E::WashHair, Spot::Hair, 4.5f}}},
    {Face(MakeUpTypeDryHair), {{E::BlowHair, Spot::Hair, 2}}},
    {Face(MakeUpTypeSteamFace), {{E::Steam, Spot::Face, 0}}},
    {Dress(DressUpTypeMeditate), {{E::Person, Spot::Centre, 0}}},
    {Face(MakeUpTypeArmpitHair), {{E::ArmHair, Spot::Arm, 1}, {E::ArmHair, Spot::Arm, 1}}},
    {Face(MakeUpTypeLegHair),
     {{E::None, Spot::Legs, 0.5f},
      {E::LegHair, Spot::Legs, 1.05f, 0},
      {E::LegHair, Spot::Legs, 0.9f, 1},
      {E::LegHair, Spot::Legs, 1, 2},
      {E::LegHair, Spot::Legs, 0.5f, 3},
      {E::LegHair, Spot::Legs, 0.65f, 4},
      {E::LegHair, Spot::Legs, 0.7f, 5},
      {E::LegHair, Spot::Legs, 1.2f, 6},
      {E::LegHair, Spot::Legs, 0, 7}}},
};

}  // namespace

const std::vector<SlotRule>& SlotRules::All() {
  return kRules;
}

// Returns a copy, because the rule for an unlisted slot is made on the spot and a reference to it
// would dangle. Find(kShirt) stops at the first row and gives kWhole with kDress in the second
// list. If a slot were listed twice, the later row would have no effect here.
SlotRule SlotRules::Find(const SkinSlot& slot) {
  const auto found =
      std::find_if(kRules.begin(), kRules.end(), [&](const SlotRule& rule) { return rule.slot == slot; });
  return found == kRules.end() ? SlotRule{slot} : *found;
}

// Unlike Find(), this returns a reference into the table, so no steps are copied. Washing the face
// gives one step, the armpit hair gives two equal ones, and a slot without tools gives an empty
// list.
const std::vector<ToolStep>& ToolSteps(const SkinSlot& slot) {
  // Static, so that the reference to the empty list stays valid after the call.
  static const std::vector<ToolStep> kNone;
  const auto found = std::find_if(kTools.begin(), kTools.end(), [&](const Tools& one) { return one.slot == slot; });
  return found == kTools.end() ? kNone : found->steps;
}

}  // namespace game
