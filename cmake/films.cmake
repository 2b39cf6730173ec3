# Films that the web service shows, recorded from the app itself. Not a part of every build: target `films`, which run.sh asks for.
set(FILMS ${DATA_DIR}/made/films)

# Which rod is missing? The hand finds it. Without words, for all languages.
set(number_rods "wait 1; hide Question; film ${FILMS}/number-rods.mp4; wait 1; dragat -2.41,0.99 2.17,0.24; wait 0.8; tap Next; hide Words; wait 1.2; cut")
add_custom_command(OUTPUT ${FILMS}/number-rods.mp4
  COMMAND ${CMAKE_COMMAND} -E make_directory ${FILMS}
  COMMAND stage vManipulation --mode solve --size 1280x720 --do "${number_rods}"
  DEPENDS ${CMAKE_SOURCE_DIR}/cmake/films.cmake COMMENT "Filming the number rods" VERBATIM)

add_custom_target(films DEPENDS ${FILMS}/number-rods.mp4)
add_dependencies(films stage data)
