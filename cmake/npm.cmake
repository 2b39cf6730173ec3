# Installs what package-lock.json names, if it has changed or nothing is there.
set(installed ${FROM}/node_modules/.package-lock.json)
if(NOT EXISTS ${installed} OR ${FROM}/package-lock.json IS_NEWER_THAN ${installed})
  execute_process(COMMAND npm ci --ignore-scripts WORKING_DIRECTORY ${FROM} COMMAND_ERROR_IS_FATAL ANY)
  file(TOUCH ${installed})
endif()
