#pragma once

#include "builder/Build.h"

namespace builder {

// One maker for each kind of content; main.cpp names them all.
void MakePieces(Build& build);
void MakeEmoji(Build& build);
void MakeRooms(Build& build);
void MakePersons(Build& build);
void MakeSounds(Build& build);
void MakeFonts(Build& build);
void MakeLayouts(Build& build);
void MakeTables(Build& build);
void MakeTexts(Build& build);
void MakeParticles(Build& build);
void MakeRemoteValues(Build& build);

}  // namespace builder
