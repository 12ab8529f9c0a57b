#include <algorithm>

#include "builder/Makers.h"
#include "builder/tables/Names.h"
#include "builder/tables/Tables.h"
#include "builder/tables/rules/Rules.h"
#include "game/data/Tables.h"
#include "game/match/play/rules/LevelStart.h"

namespace builder {
namespace {

constexpr auto kConfig = "GlobalConfig", kLevels = "MatchLevel";
constexpr std::string_view kRowPrefix = "DR";

// Returns the path of a file in the folder DataTables.
fs::path Made(const std::string& name) {
  return fs::path("DataTables") / name;
}

// Builds a table that needs more than its file, or has none.
struct Rule {
  std::string table;
  const framework::Columns& columns;
  std::function<std::unique_ptr<framework::AnyTable>(const Sources&)> build;
};

template <framework::TableRow Row>
Rule Computed(std::vector<Row> (*compute)(const Sources&)) {
  return {engine::TypeName(typeid(Row)).substr(kRowPrefix.size()), framework::ColumnsOf<Row>(),
          [=](const Sources& sources) {
            auto table = std::make_unique<framework::DataTable<Row>>("");
            for (const Row& row : compute(sources)) {
              table->AddRow([&](void* made) { *static_cast<Row*>(made) = row; });
            }
            return table;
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

void Write(Output& out, const std::string& name, const framework::AnyTable& table, const framework::Columns& columns,
           const Names& names) {
  for (const ContentError& error : names.Missing(name, table, columns)) out.Report(error);
  out.Write(Made(name + ".bytes"), table.ToBinary());
}

// Returns the inputs of all rules. Rules are quick and read each other's tables, so all run again when one input
// changes.
std::vector<fs::path> RuleInputs(const Build& build) {
  std::vector<fs::path> inputs = Names::Files(build.Content(""));
  inputs.push_back(build.Program());
  for (const auto& [folder, extension] :
       {std::pair{"tables", ".csv"}, {"rules", ".csv"}, {"rules", ".json"}, {"sound", ".txt"}, {"tasks", ".json"}}) {
    for (fs::path& file : build.Files(folder, extension)) inputs.push_back(std::move(file));
  }
  return inputs;
}

void AddRules(Build& build, const std::shared_ptr<const Names>& names) {
  const std::vector<fs::path> inputs = RuleInputs(build);
  const Sources sources(build.Content(""));
  for (const Rule& rule : Rules()) {
    build.Add({.name = rule.table, .inputs = inputs, .run = [=, &rule](Output& out) {
                 Write(out, rule.table, *rule.build(sources), rule.columns, *names);
               }});
  }
  build.Add({.name = "items", .inputs = inputs, .run = [=](Output& out) {
               for (const ContentError& error : names->MistakesInItems()) out.Report(error);
             }});
  build.Add({.name = "other files", .inputs = inputs, .run = [=](Output& out) {
               out.Write(Made("AssetTable.xml"), AssetTable(sources));
               out.Write("MergeGame/Config/MergeInitConfig.json", FirstBoard(sources));
               for (const auto& [name, text] : ChapterFiles(sources))
                 out.Write(Made("TaskData/" + name + ".json"), text);
             }});
}

// Reports levels that the game would refuse to begin.
void CheckLevels(const fs::path& file, const framework::AnyTable& levels, Output& out) {
  for (const void* row : levels.Rows()) {
    const auto& level = *static_cast<const game::DRMatchLevel*>(row);
    try {
      game::CreateLevel(level, 0);
    } catch (const std::invalid_argument& error) {
      out.Report(MistakeInRow(file, level.Id, "", error.what()));
    }
  }
}

void AddFile(Build& build, const fs::path& file, const std::shared_ptr<const Names>& names) {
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
    std::vector<fs::path> inputs = Names::Files(build.Content(""));
    inputs.insert(inputs.end(), {build.Program(), file});
    build.Add({.name = name, .inputs = inputs, .run = [=](Output& out) {
                 const auto table = BuildTable(file, *rows);
                 if (name == kLevels) CheckLevels(file, *table, out);
                 Write(out, name, *table, rows->columns, *names);
               }});
  }
}

// Reports missing tables, because the game starts only if it has them all.
void ReportMissing(Build& build) {
  for (const std::string_view name : game::DataTableNames()) {
    const fs::path file = build.Content("tables") / (std::string(name) + ".csv");
    if (!fs::exists(file) && !HasRule(std::string(name))) build.Report(ContentError(file, 0, 0, "is missing"));
  }
}

}  // namespace

void MakeTables(Build& build) {
  game::RegisterTables();
  const auto names = std::make_shared<const Names>(build.Content(""));
  for (const fs::path& file : build.Files("tables", ".csv")) AddFile(build, file, names);
  ReportMissing(build);
  AddRules(build, names);
}

}  // namespace builder
