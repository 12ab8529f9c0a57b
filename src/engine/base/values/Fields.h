#pragma once

#include <string_view>
#include <type_traits>
#include <utility>

/// Declares the fields of a record, in the order of its saved, sent and tabled form:
///
///     struct Mail {
///       FIELDS((int, Id), (std::string, Title), (int, Count, 1))
///     };
///
/// A third word is the default. A type with a comma stands in brackets: `((OrderedMap<int, Mail>), Mails)`. JSON, table
/// rows, reads by column name and the content builder all go through this list.
#define FIELDS(...)                                        \
  FIELDS_EACH(FIELDS_DECLARE, __VA_ARGS__)                 \
  template <class FieldsSelf, class FieldsVisitor>         \
  static constexpr void EachField(FieldsVisitor&& visit) { \
    FIELDS_EACH(FIELDS_VISIT, __VA_ARGS__)                 \
  }

#define FIELDS_DECLARE(field) FIELDS_DECLARE_ONE field
#define FIELDS_DECLARE_ONE(type, name, ...) FIELDS_BARE(type) name{__VA_ARGS__};
#define FIELDS_VISIT(field) FIELDS_VISIT_ONE field
#define FIELDS_VISIT_ONE(type, name, ...) visit(std::string_view(#name), &FieldsSelf::name);

// Takes the brackets off a type that has some: FIELDS_OPEN is called only if a bracket follows it, and stays otherwise;
// what is left of it then turns into FIELDS_NO_FIELDS_OPEN, which is nothing.
#define FIELDS_BARE(type) FIELDS_BARE_JOIN(FIELDS_OPEN type)
#define FIELDS_OPEN(...) FIELDS_OPEN __VA_ARGS__
#define FIELDS_BARE_JOIN(...) FIELDS_BARE_JOINED(__VA_ARGS__)
#define FIELDS_BARE_JOINED(...) FIELDS_NO_##__VA_ARGS__
#define FIELDS_NO_FIELDS_OPEN

#define FIELDS_AGAIN ()
#define FIELDS_EXPAND(...) FIELDS_EXPAND4(FIELDS_EXPAND4(FIELDS_EXPAND4(FIELDS_EXPAND4(__VA_ARGS__))))
#define FIELDS_EXPAND4(...) FIELDS_EXPAND3(FIELDS_EXPAND3(FIELDS_EXPAND3(FIELDS_EXPAND3(__VA_ARGS__))))
#define FIELDS_EXPAND3(...) FIELDS_EXPAND2(FIELDS_EXPAND2(FIELDS_EXPAND2(FIELDS_EXPAND2(__VA_ARGS__))))
#define FIELDS_EXPAND2(...) FIELDS_EXPAND1(FIELDS_EXPAND1(FIELDS_EXPAND1(FIELDS_EXPAND1(__VA_ARGS__))))
#define FIELDS_EXPAND1(...) __VA_ARGS__
#define FIELDS_EACH(use, ...) __VA_OPT__(FIELDS_EXPAND(FIELDS_EACH_ONE(use, __VA_ARGS__)))
#define FIELDS_EACH_ONE(use, first, ...) use(first) __VA_OPT__(FIELDS_EACH_AGAIN FIELDS_AGAIN(use, __VA_ARGS__))
#define FIELDS_EACH_AGAIN() FIELDS_EACH_ONE

namespace engine {

template <class T>
concept HasFields = requires {
  T::template EachField<T>([](std::string_view, auto) {});
};

/// Calls `visit(name, field)` for each field of a record, in order.
template <class T, class F>
void EachField(T& record, F&& visit) {
  std::remove_const_t<T>::template EachField<std::remove_const_t<T>>(
      [&](std::string_view name, auto member) { visit(name, record.*member); });
}

}  // namespace engine
