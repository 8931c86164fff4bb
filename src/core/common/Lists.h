// What the standard library lacks for short lists.
#pragma once

#include <algorithm>
#include <string>

// Looks up items by walking the list from the front, adds those not yet in it, and joins numbers
// into text.
template <class List, class Item>
bool Contains(const List& list, const Item& item) {
    return std::find(std::begin(list), std::end(list), item) != std::end(list);
}

template <class List, class Item>
void AddOnce(List& list, const Item& item) {
    if (!Contains(list, item)) list.push_back(item);
}

// "1,2,3"
template <class Numbers>
std::string CommaSeparated(const Numbers& numbers) {
    std::string text;
    // Text is empty only before the first number, which gets no comma.
    for (const auto number : numbers) text += (text.empty() ? "" : ",") + std::to_string(number);
    return text;
}
