namespace Velmora.Art;

using System.Globalization;
using Velmora.Engine;

/// <summary>
/// A movement, joint by joint. Keys are written as "seconds:value ..." and say how far a joint is from its rest: degrees clockwise,
/// pixels to the right and down, shares of its size. A '!' after a key is a blow: the joint arrives there at full speed.
/// </summary>
internal sealed class Motion(string name, float length, bool loops = false)
{
    private readonly Dictionary<(string Joint, BoneProperty Property), Keys> _keys = [];

    public string Name => name;

    public float Length => length;

    public bool Loops => loops;

    /// <summary>Whether standing legs keep their feet where they are.</summary>
    public bool Stands { get; init; } = true;

    public List<SlotTrack> Slots { get; } = [];

    public List<(float Time, string Name)> Events { get; } = [];

    public Motion Turn(string joint, string keys) => Set(joint, BoneProperty.Rotation, keys);

    public Motion Move(string joint, string? x, string? y = null) => Set(joint, BoneProperty.X, x).Set(joint, BoneProperty.Y, y);

    public Motion Size(string joint, string? x, string? y = null) => Set(joint, BoneProperty.ScaleX, x).Set(joint, BoneProperty.ScaleY, y);

    public Motion Grow(string joint, string sizes) => Size(joint, sizes, sizes);

    /// <summary>Scales the height of a joint. Its width grows as the height shrinks.</summary>
    public Motion Squash(string joint, string heights)
    {
        var keys = Keys.Read(heights, length, loops);
        _keys[(joint, BoneProperty.ScaleY)] = keys;
        _keys[(joint, BoneProperty.ScaleX)] = keys.Map(height => 1 / MathF.Sqrt(height));
        return this;
    }

    /// <summary>Exchanges the parts of a slot; no variant shows the ones of rest.</summary>
    public Motion Show(string slot, params (float Time, string Variant)[] keys)
    {
        Slots.Add(new(slot, [.. keys.Select(key => (key.Time, (string?)("/" + key.Variant)))]));
        return this;
    }

    public Motion When(float time, string happens)
    {
        Events.Add((time, happens));
        return this;
    }

    public float At(string joint, BoneProperty property, float time) => _keys.TryGetValue((joint, property), out var keys)
        ? keys.At(time)
        : property is BoneProperty.ScaleX or BoneProperty.ScaleY ? 1 : 0;

    private Motion Set(string joint, BoneProperty property, string? keys)
    {
        if (keys is not null)
        {
            _keys[(joint, property)] = Keys.Read(keys, length, loops);
        }

        return this;
    }
}

/// <summary>A value over time that eases into its turning points and flows through all others.</summary>
internal sealed class Keys
{
    private readonly Key[] _keys;
    private readonly float _length;
    private readonly bool _loops;

    private Keys(Key[] keys, float length, bool loops) => (_keys, _length, _loops) = (keys, length, loops);

    public static Keys Read(string text, float length, bool loops)
    {
        var keys = Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), word =>
        {
            var parts = Array.ConvertAll(word.TrimEnd('!').Split(':'), part => float.Parse(part, CultureInfo.InvariantCulture));
            return new Key(parts[0], parts[1], word.EndsWith('!'));
        });
        return new(keys, length, loops);
    }

    public Keys Map(Func<float, float> change) =>
        new(Array.ConvertAll(_keys, key => key with { Value = change(key.Value) }), _length, _loops);

    public float At(float time)
    {
        if (_loops)
        {
            time %= _length;
        }

        var next = Array.FindIndex(_keys, key => key.Time > time);
        if (next == 0 && !_loops)
        {
            return _keys[0].Value;
        }

        if (next < 0 && (!_loops || _keys[^1].Time >= _length))
        {
            return _keys[^1].Value;
        }

        var i = next < 0 ? _keys.Length - 1 : next - 1;
        var from = KeyAt(i);
        var to = KeyAt(i + 1);
        var span = to.Time - from.Time;
        var t = (time - from.Time) / span;
        var rise = to.Value - from.Value;
        var leave = SlopeAt(i) * span;
        var arrive = to.IsBlow ? rise * 1.8f : SlopeAt(i + 1) * span;
        var t2 = t * t;
        var t3 = t * t * t;
        return (((2 * t3) - (3 * t2) + 1) * from.Value) + ((t3 - (2 * t2) + t) * leave) + (((3 * t2) - (2 * t3)) * to.Value)
            + ((t3 - t2) * arrive);
    }

    /// <summary>A key by its number. Before the first and after the last one, loops go on and other tracks keep their value.</summary>
    private Key KeyAt(int i)
    {
        // The last key of a loop may repeat the first one.
        var count = _loops && _keys[^1].Time >= _length && _keys.Length > 1 ? _keys.Length - 1 : _keys.Length;
        if (!_loops)
        {
            return i < 0 ? _keys[0] with { Time = _keys[0].Time - 1 }
                : i >= count ? _keys[^1] with { Time = _keys[^1].Time + 1 }
                : _keys[i];
        }

        var round = (int)MathF.Floor(i / (float)count);
        var key = _keys[i - (round * count)];
        return key with { Time = key.Time + (round * _length) };
    }

    private float SlopeAt(int i)
    {
        var before = KeyAt(i - 1);
        var here = KeyAt(i);
        var after = KeyAt(i + 1);
        var rise = (here.Value - before.Value) / (here.Time - before.Time);
        var fall = (after.Value - here.Value) / (after.Time - here.Time);
        return here.IsBlow || rise * fall <= 0 ? 0 : 2 * rise * fall / (rise + fall);
    }

    private readonly record struct Key(float Time, float Value, bool IsBlow);
}
