#include <sys/wait.h>

#include <cstdio>
#include <cstdlib>
#include <iostream>

#include "builder/Makers.h"

namespace builder {

namespace {

const fs::path kScripts = fs::path(SCRIPTS_FOLDER) / "sound";
constexpr int kRenderedWithFaults = 3;  // the status of render.py if a sound does not measure as it should

std::string Quoted(const std::string& word) {
  std::string quoted = "'";
  for (const char c : word) quoted += c == '\'' ? "'\\''" : std::string(1, c);
  return quoted + "'";
}

struct Result {
  int status = -1;
  std::string errorOutput;
};

Result Run(const std::vector<std::string>& words) {
  std::string command;
  for (const std::string& word : words) command += Quoted(word) + " ";
  FILE* errors = popen((command + "2>&1 >/dev/null").c_str(), "r");
  if (!errors) return {.errorOutput = "cannot start " + words[0]};
  Result result;
  char part[512];
  while (const size_t count = std::fread(part, 1, sizeof part, errors)) result.errorOutput.append(part, count);
  if (const int status = pclose(errors); WIFEXITED(status)) result.status = WEXITSTATUS(status);
  return result;
}

// Creates an error from the last line, which reads "FILE: message", or "FILE:LINE: message" for a mistake in the
// notes.
ContentError MistakeIn(const fs::path& file, std::string errorOutput) {
  while (errorOutput.ends_with('\n')) errorOutput.pop_back();
  const std::string last = errorOutput.substr(errorOutput.rfind('\n') + 1), name = file.string() + ":";
  if (!last.starts_with(name)) return {file, 0, 0, "cannot be rendered: " + last};
  std::string message = last.substr(name.size());
  char* rest = message.data();
  const int line = static_cast<int>(std::strtol(message.data(), &rest, 10));
  return {file, line, 0, message.substr(message.find_first_not_of(": ", rest - message.data()))};
}

class TemporaryFolder {
 public:
  TemporaryFolder() {
    std::string name = (fs::temp_directory_path() / "sound-XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::runtime_error("can't create a temporary folder");
    folder_ = name;
  }
  TemporaryFolder(const TemporaryFolder&) = delete;
  TemporaryFolder& operator=(const TemporaryFolder&) = delete;
  ~TemporaryFolder() {
    std::error_code ignored;
    fs::remove_all(folder_, ignored);
  }
  const fs::path& Folder() const { return folder_; }

 private:
  fs::path folder_;
};

void Render(const fs::path& file, const std::string& id, Output& out) {
  const TemporaryFolder folder;
  // Debian's own Python, which packages.txt installs. Another one on the path may be slower, or only ask which version
  // to start.
  const Result result = Run(
      {"/usr/bin/python3", "-B", (kScripts / "render.py").string(), "--out", folder.Folder().string(), file.string()});
  const bool faulty = result.status == kRenderedWithFaults;
  if (result.status != 0 && !faulty) throw MistakeIn(file, result.errorOutput);
  const std::string name = id + ".ogg";
  if (!fs::exists(folder.Folder() / name)) throw ContentError(file, 0, 0, "its id does not match its file name");
  out.Write("sounds/" + name, ReadText(folder.Folder() / name));
  // What is a little too loud or too soft stops nobody from playing. The tests of the content fail because of it.
  const std::string faults = faulty ? MistakeIn(file, result.errorOutput).what() : "";
  if (faulty) std::cerr << "Warning: " + faults + "\n";
  out.Enter("sounds.json", id, faults);
}

}  // namespace

// "2017-button.txt" becomes "sounds/2017.ogg".
void MakeSounds(Build& build) {
  std::vector<fs::path> scripts;
  for (const char* name : {"font.py", "instruments.txt", "measure.py", "render.py", "score.py", "synth.py"}) {
    scripts.push_back(kScripts / name);
  }
  for (const fs::path& file : build.Files("sound", ".txt")) {
    const std::string name = file.stem().string(), id = name.substr(0, name.find('-'));
    std::vector<fs::path> inputs = scripts;
    inputs.push_back(file);
    build.Add({.name = id, .recipe = "1", .inputs = std::move(inputs), .run = [file, id](Output& out) {
                 Render(file, id, out);
               }});
  }
}

}  // namespace builder
