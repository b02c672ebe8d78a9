/*
 * Hands its one argument to drawSection and exits with 0, with 2 on wrong usage, with 1 on a
 * std::exception.
 */
#include "common/Section.h"

#include <exception>
#include <iostream>

int main(int count, char** arguments) try {
    if (count != 2) {
        std::cerr << "usage: " << arguments[0] << " FOLDER\n";
        return 2;
    }
    drawSection(arguments[1]);
    return 0;
} catch (const std::exception& error) {
    std::cerr << arguments[0] << ": " << error.what() << '\n';
    return 1;
}
