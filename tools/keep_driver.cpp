// For sanitizer builds: the graphics driver stays loaded, so that the leak report can name its frames and forgive them.
extern "C" int dlclose(void*) { return 0; }
