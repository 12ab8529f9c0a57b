#include <algorithm>

#include "builder/Makers.h"
#include "builder/tables/Tables.h"
#include "builder/tables/rules/Rules.h"
#include "game/data/Tables.h"

namespace builder {
namespace {

constexpr auto kConfig = "GlobalConfig";
constexpr std::string_view kRowPrefix = "DR";

/// What stands in the folder DataTables.
fs::path Made(const std::string& name) {
  return fs::path("DataTables") / name;
}

/// A table that is more than its file, or has none.
struct Rule {
  std::string table;
  std::function<std::string(const Sources&)> build;
};

template <framework::TableRow Row>
Rule Computed(std::vector<Row> (*compute)(const Sources&)) {
  return {engine::TypeName(typeid(Row)).substr(kRowPrefix.size()), [=](const Sources& sources) {
            framework::DataTable<Row> table("");
            for (const Row& row : compute(sources)) {
              table.AddRow([&](void* made) { *static_cast<Row*>(made) = row; });
            }
            return table.ToBinary();
          }};
}

const std::vector<Rule>& Rules() {
  static const std::vector<Rule> rules = {Computed(MergeItems),      Computed(MergeBoxes),  Computed(MergeOrders),
                                          Computed(MergeCollection), Computed(MergeLevels), Computed(Tasks),
                                          Computed(Looks),           Computed(Wardrobe),    Computed(SoundRows)};
  return rules;
}

bool HasRule(const std::string& table) {
  return std::any_of(Rules().begin(), Rules().end(), [&](const Rule& rule) { return rule.table == table; });
}

const framework::TableClass* FindRows(const std::string& table) {
  return framework::TableClasses::Instance().Find("VXGame." + std::string(kRowPrefix) + table);
}

/// Rules are quick and read each other's tables: each runs again when any of these changed.
std::vector<fs::path> RuleInputs(const Build& build) {
  std::vector<fs::path> inputs = {build.Program(), build.Content("art/items.csv")};
  for (const auto& [folder, extension] :
       {std::pair{"tables", ".csv"}, {"rules", ".csv"}, {"rules", ".json"}, {"sound", ".txt"}, {"tasks", ".json"}}) {
    for (fs::path& file : build.Files(folder, extension)) inputs.push_back(std::move(file));
  }
  return inputs;
}

void AddRules(Build& build) {
  const std::vector<fs::path> inputs = RuleInputs(build);
  const Sources sources(build.Content(""));
  for (const Rule& rule : Rules()) {
    build.Add({.name = rule.table, .inputs = inputs, .run = [=, &rule](Output& out) {
                 out.Write(Made(rule.table + ".bytes"), rule.build(sources));
               }});
  }
  build.Add({.name = "other files", .inputs = inputs, .run = [=](Output& out) {
               out.Write(Made("AssetTable.xml"), AssetTable(sources));
               out.Write("MergeGame/Config/MergeInitConfig.json", FirstBoard(sources));
               for (const auto& [name, text] : ChapterFiles(sources))
                 out.Write(Made("TaskData/" + name + ".json"), text);
             }});
}

void AddFile(Build& build, const fs::path& file) {
  const std::string name = file.stem().string();
  if (name == kConfig) {
    build.Add({.name = name, .inputs = {build.Program(), file}, .run = [=](Output& out) {
                 out.Write(Made(name + ".csv"), BuildConfig(file));
               }});
    return;
  }
  const framework::TableClass* rows = FindRows(name);
  if (!rows) {
    build.Report(ContentError(file, 0, 0, "no row class has this name"));
  } else if (!HasRule(name)) {
    build.Add({.name = name, .inputs = {build.Program(), file}, .run = [=](Output& out) {
                 out.Write(Made(name + ".bytes"), BuildTable(file, *rows));
               }});
  }
}

/// The game starts only with all of them.
void ReportMissing(Build& build) {
  for (const std::string_view name : game::DataTableNames()) {
    const fs::path file = build.Content("tables") / (std::string(name) + ".csv");
    if (!fs::exists(file) && !HasRule(std::string(name))) build.Report(ContentError(file, 0, 0, "is missing"));
  }
}

}  // namespace

void MakeTables(Build& build) {
  game::RegisterTables();
  for (const fs::path& file : build.Files("tables", ".csv")) AddFile(build, file);
  if (!fs::exists(build.Content("rules"))) return;
  ReportMissing(build);
  AddRules(build);
}

}  // namespace builder
