using SDL;
using static SDL.SDL3;

namespace Vornhollow.Engine;

/// <summary>What the player's keyboard has where an English one has a letter: hands walk by places, and a French W lies elsewhere.</summary>
public static class KeyPlaces
{
    public static Key At(Key letter) => (Key)CodeAt(letter);

    /// <summary>As it is printed on the key.</summary>
    public static string NameAt(Key letter) => SDL_GetKeyName(CodeAt(letter)) ?? "";

    private static SDL_Keycode CodeAt(Key letter) =>
        SDL_GetKeyFromScancode(SDL_Scancode.SDL_SCANCODE_A + (int)(letter - Key.A), SDL_Keymod.SDL_KMOD_NONE, key_event: true);
}
