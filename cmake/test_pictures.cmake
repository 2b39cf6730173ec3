# Draws the pictures of the service's tests. Only when questions or drawings have changed: the program itself is linked anew for everything.
file(GLOB drawn_from CONFIGURE_DEPENDS questions/*.cpp questions/*.h app/pictures/*.cpp)
list(FILTER drawn_from EXCLUDE REGEX "_test\\.cpp$")
set(stamp ${CMAKE_BINARY_DIR}/test_pictures.stamp)
# In the folder to hand on they take half the room, for a minute of work.
set(smaller)
if(CMAKE_BUILD_TYPE STREQUAL "Release")
  set(smaller COMMAND find ${DATA_DIR}/made/tests -name "*.png" -print0 | xargs -0 -n 40 -P 8 env OMP_NUM_THREADS=1 pngquant --force --ext .png --nofs --speed 8)
endif()
add_custom_command(OUTPUT ${stamp}
  DEPENDS ${drawn_from} ${CMAKE_SOURCE_DIR}/resources/catalogue.json
  COMMAND ${CMAKE_COMMAND} -E env LP_NUM_THREADS=1 ${CMAKE_RUNTIME_OUTPUT_DIRECTORY}/test_pictures ${DATA_DIR}/made/tests
  ${smaller}
  COMMAND ${CMAKE_COMMAND} -E touch ${stamp}
  COMMENT "Drawing the pictures of questions")
add_custom_target(pictures_of_tests DEPENDS ${stamp})
add_dependencies(pictures_of_tests test_pictures)
add_dependencies(local_service pictures_of_tests)
add_dependencies(starland pictures_of_tests)
