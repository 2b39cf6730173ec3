// The songs of the piano: a key for each note, 0 to 7 from do to the high do, and how long it lasts.
#pragma once
#include <array>
#include <string_view>

struct Song {
  std::string_view name, keys, lengths;

  constexpr int count() const { return static_cast<int>(keys.size()); }
  constexpr int key(int note) const { return keys[static_cast<std::size_t>(note)] - '0'; }
  // In seconds: a letter stands for each length.
  constexpr double length(int note) const {
    switch (lengths[static_cast<std::size_t>(note)]) {
      case 's':
        return 0.16;
      case 'e':
        return 0.315;
      case 'k':
        return 0.47;
      case 'q':
        return 0.63;
      case 't':
        return 0.945;
      case 'h':
        return 1.26;
      default:
        return 1.89;
    }
  }
};

constexpr std::array<Song, 4> kSongs{{
    {"School Bell", "445544244221445544242120", "qqqqqqhqqqqdqqqqqqhqqqqd"},
    {"Little Star", "004455433221104433221443322100445543322110", "qqqqqqhqqqqqqhqqqqqqhqqqqqqhqqqqqqhqqqqqqh"},
    {"London Bridge", "454323412323445432341420", "kseeeeqeeqeeqkseeeeqqqet"},
    {"Three Bears", "0000024420442442000442044444204444420444547474210", "qeeqqqeeqqeeqeeqqqhqqqqqqhqqqqqqhqqqqeeeehqqqqqqh"},
}};
