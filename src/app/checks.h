// Before the game starts it tells what is wrong with its rows, texts, tracks and pictures, each in a sentence
// that names the culprit: nobody should find out an hour into a run.
#pragma once
#include <string>
#include <vector>

using Faults = std::vector<std::string>;

Faults faults_in_rows();
Faults faults_in_pictures();  // also those that the game lacks

void insist(const Faults&);  // throws them, if there are any
