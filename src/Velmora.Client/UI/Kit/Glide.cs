namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A value that runs after another one, quickly at first. Its first step is a jump.</summary>
internal struct Glide(float speed)
{
    private bool _set;

    public float Value { get; private set; }

    /// <summary>Moves the value towards the target; returns whether it has moved.</summary>
    public bool Follow(float target)
    {
        if (_set && Value == target)
        {
            return false;
        }

        var rest = target - Value;
        Value = !_set || Math.Abs(rest) < 0.01f ? target : Value + (rest * Math.Min(1, Clock.Delta * speed));
        _set = true;
        return true;
    }

    /// <summary>The next step is a jump again.</summary>
    public void Reset() => _set = false;
}
