// Alone in this file: a folder's name in a command keeps worktrees from sharing the compiler's cache.
const char* ExamplesFolder() { return EXAMPLES_FOLDER; }
