# Plays the note scripts of resources/Sound into the files that the program loads.
pkg_check_modules(FLUIDSYNTH REQUIRED IMPORTED_TARGET fluidsynth)
find_file(SOUND_FONT FluidR3Mono_GM.sf3 PATHS /usr PATH_SUFFIXES share/sounds/sf3 REQUIRED)
add_executable(render_sounds tools/render_sounds.cpp)
target_include_directories(render_sounds PRIVATE ${CMAKE_SOURCE_DIR})
target_link_libraries(render_sounds PRIVATE PkgConfig::FLUIDSYNTH)

file(GLOB scripts CONFIGURE_DEPENDS resources/Sound/*.notes)
set(sounds)
foreach(script ${scripts})
  get_filename_component(name ${script} NAME_WE)
  set(sound ${DATA_DIR}/made/Sound/${name}.wav)
  add_custom_command(OUTPUT ${sound} DEPENDS render_sounds ${script}
    COMMAND ${CMAKE_COMMAND} -E make_directory ${DATA_DIR}/made/Sound
    # The synthesiser keeps memory to the end; the sanitizer would take that for a fault of ours.
    COMMAND ${CMAKE_COMMAND} -E env ASAN_OPTIONS=detect_leaks=0 $<TARGET_FILE:render_sounds> ${SOUND_FONT} ${script} ${sound}
    COMMENT "Playing ${name}")
  list(APPEND sounds ${sound})
endforeach()
add_custom_target(sounds DEPENDS ${sounds})
add_dependencies(data sounds)
