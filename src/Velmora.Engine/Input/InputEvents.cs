namespace Velmora.Engine;

using System.Numerics;

public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Escape, Return, Tab, Space, Backspace, Delete, Home, End, PageUp, PageDown, Left, Right, Up, Down,
    Shift, Control, Alt, Backquote,
}

/// <summary>What the player does, as the window hears it. Points count from the lower left corner of the screen.</summary>
public abstract record InputEvent
{
    public sealed record KeyDown(Key Key, bool Repeated = false) : InputEvent;

    public sealed record KeyUp(Key Key) : InputEvent;

    public sealed record Typed(string Text) : InputEvent;

    /// <summary>What an input method shows before it is settled; empty when it is done.</summary>
    public sealed record Composing(string Text) : InputEvent;

    public sealed record PointerMoved(Vector2 Position) : InputEvent;

    /// <summary>The pointer has left the window.</summary>
    public sealed record PointerGone : InputEvent;

    public sealed record PointerDown(PointerButton Button = PointerButton.Left) : InputEvent;

    public sealed record PointerUp(PointerButton Button = PointerButton.Left) : InputEvent;

    /// <summary>In notches: up and to the right are more.</summary>
    public sealed record Wheel(Vector2 Turn) : InputEvent;
}
