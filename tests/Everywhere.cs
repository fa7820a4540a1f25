// Numbers read the same on every developer's computer, as they do inside the game.
[assembly: SetCulture("")]
