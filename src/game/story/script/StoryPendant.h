#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/values/Fields.h"
#include "game/story/script/StoryPoint.h"
#include "game/story/script/StoryText.h"

namespace game {

/// A call that lasts for some talks. `character` is who speaks in it.
struct StoryPhoneCall {
  enum PhoneCallType { ReceiveCall, GiveCall };
  FIELDS((int, character), (std::string, characterName), (int, characterNameLocalizationId),
         (std::string, characterAvatar), (std::string, phoneBg), (PhoneCallType, phoneCallType), (int, talkNum),
         (bool, firstTalkClickable))

  std::string LocalizationCharacterName() const { return StoryText(characterNameLocalizationId, characterName); }
};

/// What a viewer says.
struct StoryBulletScreen {
  FIELDS((std::string, sender), (int, senderLocalizationId), (std::string, content), (int, contentLocalizationId))

  std::string LocalizationSender() const { return StoryText(senderLocalizationId, sender); }
  std::string LocalizationContent() const { return StoryText(contentLocalizationId, content); }
};

/// What is said during one talk; over and over, or each of them once.
struct StoryBullectScreenList {
  FIELDS((std::vector<StoryBulletScreen>, bulletList), (bool, once))
};

/// Somebody whom the whole town watches; the viewers have a list of words for each talk.
struct StoryLiveStreaming {
  FIELDS((std::string, anchorName), (int, anchorNameLocalizationId), (std::string, anchorImg),
         (std::string, liveWatchNum), (std::vector<StoryBullectScreenList>, totalBullets))

  std::string LocalizationAnchorName() const { return StoryText(anchorNameLocalizationId, anchorName); }
};

/// Something that hangs over the story and stays for more than one talk. `obj` is its layout.
struct StoryPendant {
  FIELDS((std::string, obj), (StoryPoint, pos), (float, delay), (std::shared_ptr<StoryPhoneCall>, phoneCall),
         (std::shared_ptr<StoryLiveStreaming>, liveStreaming))
};

}  // namespace game
