namespace Vornhollow.Game;

public enum MapTheme { UpperworldGrass, Underworld, UpperworldSnow, UpperworldDesert }
