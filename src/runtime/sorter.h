// Brings the numbers that a search has found back into their order.
#pragma once
#include <algorithm>
#include <bit>
#include <cstdint>
#include <span>
#include <vector>

class Sorter {
public:
    // In place. Many are sorted by a bit for each number that there could be.
    std::span<std::uint32_t> once_each_in_order(std::span<std::uint32_t> numbers, std::size_t below) {
        const std::size_t words = below / 64 + 1;
        if (numbers.size() < 4 + words / 16) {
            std::ranges::sort(numbers);
            return {numbers.begin(), std::unique(numbers.begin(), numbers.end())};
        }
        if (marked.size() < words) marked.resize(words);
        for (std::uint32_t number : numbers) marked[number / 64] |= std::uint64_t{1} << number % 64;
        auto next = numbers.begin();
        for (std::size_t word = 0; word < words; word++)
            for (; marked[word]; marked[word] &= marked[word] - 1)
                *next++ = word * 64 + std::countr_zero(marked[word]);
        return {numbers.begin(), next};
    }

private:
    std::vector<std::uint64_t> marked;
};
