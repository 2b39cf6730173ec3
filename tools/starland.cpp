// The app.
int main() { return 0; }
