// What the program loads by path: templates, sounds and pictures under resources/, by folder. More than half of the names have no file
// there: nothing loads them.
//
//   SRResources::Singleton::MultiplayerInGameCanvas.Instantiate();
#pragma once
#include "engine/base/each.h"
#include "engine/scene/world.h"

struct ResourceEntry {
  enum Kind { Template, Sound, Sprite, Texture, Material, Text };
  std::string name, path;  // "Answer", "Sound/Answer"
  Kind kind;
  // Of a template.
  Ref<SceneObject> Instantiate(const Ref<SceneObject>& parent = {}) const { return makeFrom(path, parent); }
  // Compares name, path and kind. Answer is both a picture and a sound, and the two entries differ
  // by path and kind.
  bool operator==(const ResourceEntry&) const = default;
};

// One property for each entry, and all of them in their order.
#define FOLDER(path, kind, ...)                                              \
  EACH(FOLDER_ENTRY_, (path, ResourceEntry::kind), __VA_ARGS__)              \
  static const List<ResourceEntry>& GetContents() {                          \
    static const List<ResourceEntry> all{EACH(FOLDER_ITEM_, , __VA_ARGS__)}; \
    return all;                                                              \
  }
// Answer in the Sound folder becomes entry("Answer", "Sound", ResourceEntry::Sound), so its path
// is "Sound/Answer". FOLDER_PAIR_ set before the bracketed pair takes the brackets off, and one
// macro argument turns into two.
#define FOLDER_ENTRY_(of, x) static inline const ResourceEntry x = entry(#x, FOLDER_PAIR_ of);
#define FOLDER_PAIR_(path, kind) path, kind
#define FOLDER_ITEM_(_, x) x,

struct SRResources {
 private:
  // Has to stand above the folders: the initialisers of their static members see only what is
  // declared before them. The nested structs may call it although it is private.
  static ResourceEntry entry(const char* name, const std::string& folder, ResourceEntry::Kind kind) { return {name, folder + "/" + name, kind}; }

 public:
  struct Materials {
    FOLDER("Materials", Material, bowStringMaterial)
  };
  struct Prefabs {
    FOLDER("Prefabs", Template, Particle_heart, EventSystem, GameResultCanvas, ScreenFader, SceneManagerMath, DifficultyChooseCanvas, LogCanvas,
           GameResultAnimCanvas, ChapterHandler, UI, LocalizationManagerOld, LeanLoader, DialogCanvas, TutorialChooseCanvas, LumoUICanvas)
    struct tutorial {
      FOLDER("Prefabs/tutorial", Template, Panel1, Tutorial_1_2_4_b_make_ten_v2, startCanvas, TutorialStartCanvas)
    };
    static const List<ResourceEntry>& GetContentsRecursive() {
      // GetContents() has only the 15 templates directly in Prefabs; with the 4 of tutorial there
      // are 19. A further subfolder has to be added here by hand.
      static const List<ResourceEntry> all = joined({GetContents(), tutorial::GetContents()});
      return all;
    }
  };
  struct Sprite {
    FOLDER("Sprite", Sprite, star, smail_angry, Not_Answer, Answer)
  };
  struct Languages {
    FOLDER("Languages", Text, RussianNotUsed, FrenchNotUsed, KoreanNotUsed, JapaneseNotUsed, GermanNotUsed, ChineseNotUsed, SpanishNotUsed, EnglishNotUsed)
  };
  struct Singleton {
    FOLDER("Singleton", Template, MultiplayerInGameCanvas, PollyController, LeanLocalizationManager, UserAuthController, SceneMgr, SoundMgr, UserSearchCanvas,
           GameManager, UserInput)
  };
  struct Sound {
    FOLDER("Sound", Sound, Frog_Sound, IntroBGM, ResultSound, Answer, InGameBGM, Not_Answer, ClickSound, baseballglove, right_answer_cheer)
  };
  struct Textures {
    FOLDER("Textures", Texture, GridBox_Default)
  };

  static const List<ResourceEntry>& GetContentsRecursive() {
    // Prefabs is the one folder with a subfolder, so it gives its recursive list, and the whole
    // comes to 51 entries. A new folder must be added here too, or it is missing from the list.
    static const List<ResourceEntry> all = joined({Materials::GetContents(), Prefabs::GetContentsRecursive(), Sprite::GetContents(), Languages::GetContents(),
                                                   Singleton::GetContents(), Sound::GetContents(), Textures::GetContents()});
    return all;
  }
  // The entries of one kind, in their order.
  static List<ResourceEntry> OfKind(ResourceEntry::Kind kind, List<ResourceEntry> entries) {
    // The entries are the function's own copy, so the shared lists stay whole.
    std::erase_if(entries, [&](auto& e) { return e.kind != kind; });
    return entries;
  }

 private:
  // Can stand below its callers, since function bodies in a class see all its members, even those
  // declared later.
  static List<ResourceEntry> joined(const List<List<ResourceEntry>>& lists) {
    List<ResourceEntry> all;
    for (auto& list : lists) all.insert(all.end(), list.begin(), list.end());
    return all;
  }
};
