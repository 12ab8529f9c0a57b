#include "engine/app/Program.h"
#include "game/Start.h"

int main(int count, char** words) {
  return engine::RunProgram(count, words, game::Start);
}
