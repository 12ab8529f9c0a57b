#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/values/Fields.h"
#include "game/story/script/StoryPoint.h"
#include "game/story/script/StoryText.h"

namespace game {

/// A phone call that lasts for `talkNum` talks. `character` is the caller.
struct StoryPhoneCall {
  enum PhoneCallType { ReceiveCall, GiveCall };
  FIELDS((int, character), (std::string, characterName), (int, characterNameLocalizationId),
         (std::string, characterAvatar), (std::string, phoneBg), (PhoneCallType, phoneCallType), (int, talkNum),
         (bool, firstTalkClickable))

  std::string LocalizationCharacterName() const { return StoryText(characterNameLocalizationId, characterName); }
};

/// A viewer's comment.
struct StoryBulletScreen {
  FIELDS((std::string, sender), (int, senderLocalizationId), (std::string, content), (int, contentLocalizationId))

  std::string LocalizationSender() const { return StoryText(senderLocalizationId, sender); }
  std::string LocalizationContent() const { return StoryText(contentLocalizationId, content); }
};

/// The comments during one talk. They are repeated until it ends.
struct StoryBullectScreenList {
  FIELDS((std::vector<StoryBulletScreen>, bulletList))
};

/// A live stream, with a list of comments for each talk.
struct StoryLiveStreaming {
  FIELDS((std::string, anchorName), (int, anchorNameLocalizationId), (std::string, anchorImg),
         (std::string, liveWatchNum), (std::vector<StoryBullectScreenList>, totalBullets))

  std::string LocalizationAnchorName() const { return StoryText(anchorNameLocalizationId, anchorName); }
};

/// Something that stays on top of the story for several talks. `obj` is its layout.
struct StoryPendant {
  FIELDS((std::string, obj), (StoryPoint, pos), (float, delay), (std::shared_ptr<StoryPhoneCall>, phoneCall),
         (std::shared_ptr<StoryLiveStreaming>, liveStreaming))
};

}  // namespace game
