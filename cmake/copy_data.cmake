# Copies what changed; a file that has gone from the sources goes from data/ too.
file(GLOB_RECURSE sources RELATIVE ${FROM} ${FROM}/app/*.xml ${FROM}/engine/*.xml ${FROM}/net/*.xml ${FROM}/lesson/*.xml ${FROM}/menu/*.xml
  ${FROM}/sandbox/*.xml ${FROM}/lessons/*.xml ${FROM}/kinder/*.xml ${FROM}/resources/*
  ${FROM}/lesson/*.texts.csv ${FROM}/menu/*.texts.csv ${FROM}/sandbox/*.texts.csv ${FROM}/lessons/*.texts.csv ${FROM}/kinder/*.texts.csv)
foreach(file ${sources})
  get_filename_component(folder ${file} DIRECTORY)
  file(COPY ${FROM}/${file} DESTINATION ${TO}/${folder})
endforeach()
file(GLOB_RECURSE copies RELATIVE ${TO} ${TO}/*)
list(FILTER copies EXCLUDE REGEX "^made/")
if(copies AND sources)
  list(REMOVE_ITEM copies ${sources})
endif()
foreach(file ${copies})
  file(REMOVE ${TO}/${file})
endforeach()
