# Everything the program loads at run time goes to data/ beside it: scene files and templates under their own paths,
# resources, and what the packers make of pictures.txt and the note scripts.
set(DATA_DIR ${APP_DIR}/data)
add_custom_target(data ALL
  COMMAND ${CMAKE_COMMAND} -DFROM=${CMAKE_SOURCE_DIR} -DTO=${DATA_DIR} -P ${CMAKE_SOURCE_DIR}/cmake/copy_data.cmake
  COMMAND ${CMAKE_COMMAND} -E copy_directory ${CMAKE_SOURCE_DIR}/licences ${APP_DIR}/licences
  COMMAND ${CMAKE_COMMAND} -E copy_if_different ${CMAKE_SOURCE_DIR}/resources/starland.desktop ${APP_DIR}/starland.desktop
  COMMENT "Copying scenes and resources")

foreach(maker pictures sounds fonts)
  include(cmake/${maker}.cmake)
endforeach()
