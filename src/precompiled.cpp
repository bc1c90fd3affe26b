// Only here to have the headers compiled once.
