# Draws the pictures that resources/pictures.txt names, from the npm package with the picture set.
pkg_check_modules(RSVG REQUIRED IMPORTED_TARGET librsvg-2.0 cairo)
add_executable(pack_pictures tools/pack_pictures.cpp)
target_link_libraries(pack_pictures PRIVATE PkgConfig::RSVG)

set(made ${DATA_DIR}/made/pictures)
set(stamp ${CMAKE_BINARY_DIR}/pictures.stamp)
add_custom_command(OUTPUT ${stamp}
  DEPENDS pack_pictures ${CMAKE_SOURCE_DIR}/resources/pictures.txt ${CMAKE_SOURCE_DIR}/package-lock.json
  COMMAND ${CMAKE_COMMAND} -DFROM=${CMAKE_SOURCE_DIR} -P ${CMAKE_SOURCE_DIR}/cmake/npm.cmake
  # The drawing library keeps memory to the end; the sanitizer would take that for a fault of ours.
  COMMAND ${CMAKE_COMMAND} -E env ASAN_OPTIONS=detect_leaks=0 $<TARGET_FILE:pack_pictures> ${CMAKE_SOURCE_DIR}/node_modules/@iconify-json/noto/icons.json
          ${CMAKE_SOURCE_DIR}/resources/pictures.txt ${made}
  COMMAND ${CMAKE_COMMAND} -E touch ${stamp}
  COMMENT "Drawing pictures")
add_custom_target(pictures DEPENDS ${stamp})
add_dependencies(data pictures)
