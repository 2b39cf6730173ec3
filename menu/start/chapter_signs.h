// Pictures that tell what a chapter or a lesson item is about, for children who don't read yet.
#pragma once
#include <string>

// By the name of the chapter's lesson scene, as that tells the topic.
std::string ChapterSign(const std::string& scene);
std::string ItemSign(const std::string& menuKey);
