// Accounts to develop with: two teachers, their students, and records as if those had played for some weeks.
#pragma once
#include "service/records.h"

void seed(Records& records, const std::string& password);
