// Passwords are kept only as Argon2id hashes, each with a salt of its own.
#pragma once
#include <string>

std::string hashPassword(const std::string& password);
bool passwordFits(const std::string& hash, const std::string& password);
