// Some of the values of an enum, for the rows of a table: .by = {Cause::step, Cause::shot}.
#pragma once
#include <initializer_list>

template <class Enum>
class Some {
public:
    constexpr Some(std::initializer_list<Enum> values) {
        for (Enum value : values) bits |= bit(value);
    }
    constexpr bool has(Enum value) const { return (bits & bit(value)) != 0; }

private:
    static constexpr unsigned bit(Enum value) { return 1u << static_cast<int>(value); }
    unsigned bits = 0;
};
