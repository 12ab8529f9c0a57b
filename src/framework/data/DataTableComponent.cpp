#include "framework/data/DataTableComponent.h"

#include "engine/base/text/Format.h"
#include "framework/Error.h"
#include "framework/data/FileRequest.h"

namespace framework {

const TableClass* TableClasses::Find(std::string_view name) const {
  const auto found = std::find_if(classes_.begin(), classes_.end(), [&](const auto& one) { return one.name == name; });
  return found == classes_.end() ? nullptr : &*found;
}

void DataTableComponent::Load(Request request) {
  const TableClass* rows = TableClasses::Instance().Find(request.rowClass);
  if (!rows) throw Error(engine::Format("There is no row class '{0}'.", request.rowClass));
  framework::Load(Object(),
                  {request.tableName, request.asset, request.priority, std::move(request.userData),
                   EventKind::TableLoaded, EventKind::TableFailed},
                  [this, rows, name = request.name](const FileContent& content) { Create(*rows, name, content); });
}

void DataTableComponent::Create(const TableClass& rows, const std::string& name, const FileContent& content) {
  const std::string fullName = name.empty() ? rows.name : rows.name + "." + name;
  const Key key{&rows.columns, name};
  if (tables_.contains(key)) throw Error(engine::Format("Already exist data table '{0}'.", fullName));
  std::unique_ptr<AnyTable> table = rows.make(fullName);
  switch (content.kind) {
    case FileContent::Kind::Bytes:
      table->ReadBinary(content.data);
      break;
    case FileContent::Kind::Text:
      table->ReadText(content.data);
      break;
    case FileContent::Kind::Neither:
      throw Error("Data row segments is invalid.");
  }
  if (rows.needsRows && table->Count() == 0) throw Error(engine::Format("The data table '{0}' has no rows.", fullName));
  tables_.emplace(key, std::move(table));
}

}  // namespace framework
