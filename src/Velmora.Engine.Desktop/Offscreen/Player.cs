namespace Velmora.Engine;

using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>Presses, types and turns the wheel as a player does, in tests.</summary>
internal abstract class Player
{
    public static Player At(EngineHost engine, WindowHost? window) => window is null ? new Direct(engine) : new AtWindow(window);

    public abstract void Move(Vector2 point);

    public abstract void Button(bool down);

    public abstract void Wheel(Vector2 turn);

    public abstract void Key(Key key, bool down);

    public abstract void Type(string text);

    private sealed class Direct(EngineHost engine) : Player
    {
        public override void Move(Vector2 point) => engine.Post(new InputEvent.PointerMoved(point));

        public override void Button(bool down) => engine.Post(down ? new InputEvent.PointerDown() : new InputEvent.PointerUp());

        public override void Wheel(Vector2 turn) => engine.Post(new InputEvent.Wheel(turn));

        public override void Key(Key key, bool down) => engine.Post(down ? new InputEvent.KeyDown(key) : new InputEvent.KeyUp(key));

        public override void Type(string text) => engine.Post(new InputEvent.Typed(text));
    }

    /// <summary>Sends events through the window library, as a real mouse and keyboard do.</summary>
    private sealed unsafe class AtWindow(WindowHost window) : Player
    {
        /// <summary>No hand is quicker, though the frames of a test are.</summary>
        private static readonly ulong Press = (ulong)TimeSpan.FromSeconds(0.1).TotalNanoseconds;

        private Vector2 _point;
        private ulong _time;
        private SDL_Keymod _held;

        public override void Move(Vector2 point)
        {
            _point = point with { Y = window.Size.Y - point.Y };
            var e = new SDL_Event { motion = new() { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = _point.X, y = _point.Y } };
            SDL_PushEvent(&e);
        }

        public override void Button(bool down)
        {
            var type = down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP;
            var e = new SDL_Event
            {
                button = new() { type = type, button = 1, x = _point.X, y = _point.Y, timestamp = _time += Press },
            };
            SDL_PushEvent(&e);
        }

        public override void Wheel(Vector2 turn)
        {
            var e = new SDL_Event { wheel = new() { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, x = turn.X, y = turn.Y } };
            SDL_PushEvent(&e);
        }

        public override void Key(Key key, bool down)
        {
            var type = down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP;
            if (key == Velmora.Engine.Key.Alt)
            {
                _held = down ? SDL_Keymod.SDL_KMOD_LALT : SDL_Keymod.SDL_KMOD_NONE;
            }

            var e = new SDL_Event { key = new() { type = type, key = WindowKeys.CodeOf(key), mod = _held } };
            SDL_PushEvent(&e);
        }

        /// <summary>The event only points at its text, which therefore stays for the rest of the test run.</summary>
        public override void Type(string text)
        {
            var e = new SDL_Event
            {
                text = new() { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = (byte*)Marshal.StringToCoTaskMemUTF8(text) },
            };
            SDL_PushEvent(&e);
        }
    }
}
