#include "main/scenes.h"

int main() { RegisterScenes(); }
