# Films that come before a chapter's questions on the maths tools: how one of them is answered. The web service shows them, and the app itself is recorded
# for them. Not a part of every build: target `films`, which run.sh asks for.
set(FILMS ${DATA_DIR}/made/films)
set(all_films)

# The film of the tool `name` (its template's name), with the first question of a chapter. `script` tells what a hand does, in the steps of the stage
# tool; `before` what has happened when the film begins. There are no words in it, as it is for all languages.
function(film name chapter script)
  set(before "${ARGV3}")
  set(options --mode solve --chapter ${chapter})
  if(chapter STREQUAL free)
    set(options --mode free --board 29)
  endif()
  add_custom_command(OUTPUT ${FILMS}/${name}.mp4
    COMMAND ${CMAKE_COMMAND} -E make_directory ${FILMS}
    COMMAND stage vManipulation ${options} --size 960x540
      --do "wait 1; ${before} hide Top/Question; hide OwnPieces; film ${FILMS}/${name}.mp4; wait 0.6; ${script}; wait 0.8; cut"
    DEPENDS ${CMAKE_SOURCE_DIR}/cmake/films.cmake COMMENT "Filming ${name}" VERBATIM)
  set(all_films ${all_films} ${FILMS}/${name}.mp4 PARENT_SCOPE)
endfunction()
set(right "wait 0.8; tap Next; hide Correct/Words; wait 0.4")

# Numbers.
film(number-rods 10-9 "dragat -2.41,0.99 2.17,0.24; ${right}")
film(cubes 10-7 "dragat -8.53,1.9 -0.52,-0.7; dragat -6.23,1.9 2.48,-0.7; ${right}" "hide Question;")
film(dice 10-1 "dragat -6.2,-1.54 4.28,0.1; ${right}" "hide Question;")
film(cards 10-6 "dragat -3.95,2.69 2.48,-1.36; ${right}")
film(fractions 4-9 "tap CommonPieces; dragat -8.46,1.63 4.48,-0.1; ${right}")
film(dominoes 10-11 "dragat -6.23,0.8 3.48,-1.6; dragat -3.95,0.8 4.48,-1.6; ${right}")
film(decimal-dial 4-11 "dragat -5.85,1.7 -4.15,0 -5.85,-1.7 -7.467,-0.525; tap 'Formula (3)'; tap PadButton0; tap PadButtonSign; tap PadButton7; ${right}")
film(fraction-dial 3-9 "tap PadButton0; tap PadButtonSign; tap PadButton7; ${right}")
film(decimal-area 5-17 "dragat -6.22,1.78 -4.9,1.78; dragat 6.42,-3.23 6.42,-2.02; ${right}")
film(formula-rows 5-1 "tap Rows/A; tap AnswerPad/6; tap AnswerPad/Times; tap AnswerPad/3; \
  tap Rows/B; tap AnswerPad/2; tap AnswerPad/9; tap AnswerPad/Plus; tap AnswerPad/A; ${right}")
film(ranges 5-11 "dragat -3.04,-2.9 -2.464,-0.61; dragat 3.08,-2.9 5.6,-0.61; ${right}" "tap Next; wait 4; tap Next; wait 4; tap Next; wait 4;")

# Shapes.
film(pattern-blocks 1-11 "dragat -7.6,-0.57 2.06,-0.47; dragat -4.8,-2.67 2.92,-0.47; dragat -7.6,-0.57 3.78,-0.47; ${right}")
set(on "wait 0.25; tapat -2.5,-2.5")
film(tangram 1-8 "dragat -2.3,2.2 5.78,-0.1; tap Turn; ${on}; dragat -6.9,2.2 4.1,-0.1; tap Turn; ${on}; ${on}; ${on}; ${on}; ${on}")
film(pentominoes 11-8 "dragat -4.28,-2.4 4.52,0.32; ${right}")
film(math-board 2-2 "dragat -5.52,0.2 -0.07,-2.06; dragat 0.27,-2.06 5.02,-2.06; dragat 2.3,-2.06 2.28,2.05; ${right}")
film(areas 5-6a "tap CommonPieces; dragat -7.33,2.76 6.5,-0.1; dragat -6.2,2.76 7.18,-0.1; ${right}")
film(circles 3-14 "dragat -0.42,-0.1 -1.1,-0.1; ${right}" "hide Subject;")
film(cuboid-nets 5-18 "dragat -2.52,0.74 2.57,0.1; dragat -2.52,2.42 3.2,1.8; dragat -0.84,2.42 4.2,0.3; dragat 3.26,0.7 0.3,0.7")

# Measuring.
film(ruler 2-6 "dragat 3.8,-0.8 -0.3,-0.5; dragat -1.8,-3.15 1.2,-3.15; wait 0.6; tap 'Formula (2)'; tap PadButton3; tap PadButtonSmall; ${right}")
set(hour "-0.85,0 -2.55,-1.7 -4.25,0 -2.55,1.7")
film(clock 1-10 "dragat -2.55,1.7 ${hour} ${hour} ${hour} ${hour}; ${right}")
film(lengths 2-13 "tap Numbers/5; tap WriteM; tap Numbers/9; tap Numbers/7; tap WriteCm; ${right}")
film(beakers 3-17 "tap PadButton1; tap Millilitres; tap PadButton7; tap PadButtonSign; ${right}")
film(scale 3-18 "tap PadButton1; tap Grams; tap PadButton8; tap PadButton5; tap PadButton0; ${right}")

# Graphs and words.
film(graph 2-16 "dragat 1.31,0.2 1.31,-0.53; dragat 2.85,0.2 2.85,1.36; dragat 4.38,0.2 4.38,0.99; dragat 5.92,0.2 5.92,-1.28; ${right}")
film(ball-graph 2-7 "tap Numbers/1; tap Yellow/Box; tap Numbers/3; tap Green/Box; tap Numbers/2; \
  tap Blue/Box; tap Numbers/1; tap Purple/Box; tap Numbers/2; ${right}")
film(averages 5-19 "dragat -5.7,-3.23 -5.7,-2.06; ${right}")
film(text-board free "tap Play/Sheet/Main/Answer; type 1; wait 0.3; type 2" "tap Play/Sheet/Main/Question; type 36 ÷ 3 = ?; hide Own;")

# Whatever film a chapter names has to be made.
file(STRINGS ${CMAKE_SOURCE_DIR}/resources/catalogue.json named REGEX "/Films/" ENCODING UTF-8)
foreach(chapter IN LISTS named)
  string(REGEX REPLACE ".*/Films/([^\"]+)\".*" "\\1" chapter "${chapter}")
  if(NOT ${FILMS}/${chapter} IN_LIST all_films)
    message(FATAL_ERROR "cmake/films.cmake makes no '${chapter}', which resources/catalogue.json names")
  endif()
endforeach()

add_custom_target(films DEPENDS ${all_films})
add_dependencies(films stage data)
