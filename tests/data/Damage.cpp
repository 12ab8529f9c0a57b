#include "data/Damage.h"

#include <functional>

#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "framework/Error.h"
#include "framework/data/TableClasses.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/assets/AssetTable.h"
#include "game/core/assets/XMLParser.h"
#include "game/data/Tables.h"
#include "game/launch/files/CsvLocalizationHelper.h"
#include "support/Damager.h"

namespace game {
namespace {

using framework::AnyTable;
using framework::TableClass;

// A file and the function that reads it, which throws if the file is damaged.
struct Victim {
  std::string name, file;
  std::function<void(const std::string& bytes)> read;
};

using Read = void (AnyTable::*)(std::string_view);

// Checks that the table is complete: writing and reading it again must not change it.
void ReadTable(const TableClass& rows, Read read, const std::string& bytes) {
  const std::unique_ptr<AnyTable> table = rows.make(rows.name), again = rows.make(rows.name);
  (table.get()->*read)(bytes);
  const std::string written = table->ToBinary();
  again->ReadBinary(written);
  if (again->ToBinary() != written || again->Count() != table->Count()) throw std::logic_error("half a table");
}

void ReadDictionary(const std::string& text) {
  framework::LocalizationComponent& texts = GameEntry::Localization();
  CsvLocalizationHelper().ParseDictionary({framework::FileContent::Kind::Text, text}, {});
  texts.RemoveAllRawStrings();
  texts.RemoveAllRawStrings();
}

std::vector<Victim> Tables(const engine::Folder& content) {
  RegisterTables();
  std::vector<Victim> tables;
  for (const TableClass& rows : framework::TableClasses::Instance().All()) {
    const std::string file = "DataTables/" + rows.name.substr(RowClassOf("").size()) + ".bytes";
    tables.push_back(
        {file, content.Read(file).value(), [&](const auto& bytes) { ReadTable(rows, &AnyTable::ReadBinary, bytes); }});
  }
  const TableClass& scenes = framework::TableClasses::Instance().All().front();
  tables.push_back({"Scene.txt", "# id, name, music\r\n|3|\"Shop\"|2001\r\n|5|Story|-1\n\n|7|Board|12\n",
                    [&](const auto& text) { ReadTable(scenes, &AnyTable::ReadText, text); }});
  return tables;
}

// Returns the files grouped by kind, because each kind is damaged equally often. Long texts are shortened.
std::vector<std::vector<Victim>> Victims(const engine::Folder& content) {
  constexpr size_t kEnough = 2000;
  const std::string assets = content.Read("DataTables/AssetTable.xml").value().substr(0, kEnough) + "\n</AssetTable>";
  const std::string texts = content.Read("Localization/uiText_English.csv").value();
  const std::string xml = R"(<?xml version="1.0"?><!-- a --><a b="1" c='2'>x<d e="f"/><d>y</d><![CDATA[<z>]]></a>)";
  return {Tables(content),
          {{"dictionary", "key|text" + texts.substr(texts.find('\n'), kEnough), ReadDictionary}},
          {{"asset table", assets, [](const auto& text) { AssetTableXMLProvider table(text); }}},
          {{"XML", xml, [](const auto& text) { ParseXML(text); }}}};
}

}  // namespace

DamageReport ReadDamagedFiles(const std::filesystem::path& content, int variants, uint64_t seed) {
  engine::Log::Instance().SetEnabled(false);
  const std::vector<std::vector<Victim>> victims = Victims(engine::Folder(content));
  Damager damager(seed);
  DamageReport report;
  for (int i = 0; i < variants; ++i) {
    const std::vector<Victim>& kind = victims[i % victims.size()];
    const Victim& victim = kind[damager.Below(kind.size())];
    try {
      victim.read(damager.Damage(victim.file));
      ++report.good;
    } catch (const std::runtime_error&) {
      ++report.refused;
    } catch (const std::exception& thrown) {
      report.wrong.push_back(victim.name + ", variant " + std::to_string(i) + ": " + thrown.what());
    }
  }
  return report;
}

}  // namespace game
