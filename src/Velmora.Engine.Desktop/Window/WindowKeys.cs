/*
 * Translates between the window library's key codes and the engine's keys through one table. The
 * table starts with the keys listed by hand, then the static constructor adds the unbroken rows of
 * letters, digits and function keys; both lookups read it.
 */
namespace Velmora.Engine;

using SDL;

/// <summary>The window library's keys and ours.</summary>
internal static class WindowKeys
{
    private static readonly Dictionary<SDL_Keycode, Key> Known = new()
    {
        [SDL_Keycode.SDLK_ESCAPE] = Key.Escape, [SDL_Keycode.SDLK_RETURN] = Key.Return, [SDL_Keycode.SDLK_KP_ENTER] = Key.Return,
        [SDL_Keycode.SDLK_TAB] = Key.Tab, [SDL_Keycode.SDLK_SPACE] = Key.Space, [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_AC_BACK] = Key.Escape, [SDL_Keycode.SDLK_DELETE] = Key.Delete, [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End, [SDL_Keycode.SDLK_PAGEUP] = Key.PageUp, [SDL_Keycode.SDLK_PAGEDOWN] = Key.PageDown,
        [SDL_Keycode.SDLK_LEFT] = Key.Left, [SDL_Keycode.SDLK_RIGHT] = Key.Right, [SDL_Keycode.SDLK_UP] = Key.Up,
        [SDL_Keycode.SDLK_DOWN] = Key.Down, [SDL_Keycode.SDLK_LSHIFT] = Key.Shift, [SDL_Keycode.SDLK_RSHIFT] = Key.Shift,
        [SDL_Keycode.SDLK_LCTRL] = Key.Control, [SDL_Keycode.SDLK_RCTRL] = Key.Control, [SDL_Keycode.SDLK_LGUI] = Key.Control,
        [SDL_Keycode.SDLK_RGUI] = Key.Control, [SDL_Keycode.SDLK_LALT] = Key.Alt, [SDL_Keycode.SDLK_RALT] = Key.Alt,
        [SDL_Keycode.SDLK_GRAVE] = Key.Backquote,
    };

    static WindowKeys()
    {
        AddRow(SDL_Keycode.SDLK_A, Key.A, 26);
        AddRow(SDL_Keycode.SDLK_0, Key.Digit0, 10);
        AddRow(SDL_Keycode.SDLK_F1, Key.F1, 12);
    }

    /// <summary>
    /// A code outside the table gives the default value of Key. WindowHost drops Key.None before it
    /// posts anything.
    /// </summary>
    public static Key Find(SDL_Keycode code) => Known.GetValueOrDefault(code);

    /// <summary>
    /// Searches the values, since several codes may share a key, as both Shift keys do. A key
    /// without a code throws.
    /// </summary>
    public static SDL_Keycode CodeOf(Key key) => Known.First(known => known.Value == key).Key;

    /// <summary>
    /// Both enums must number the row without gaps: SDLK_0 + 3 becomes Digit0 + 3.
    /// </summary>
    private static void AddRow(SDL_Keycode code, Key key, int count)
    {
        for (var i = 0; i < count; i++)
        {
            Known[code + (uint)i] = key + i;
        }
    }
}
