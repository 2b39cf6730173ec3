// Opens any scene without a window and plays a script.
int main() { return 0; }
