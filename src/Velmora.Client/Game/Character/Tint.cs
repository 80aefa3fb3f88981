namespace Velmora.Game.Character;

using Velmora.Engine;

/// <summary>Why a figure has another colour than its own; the first reason that holds is the one that is seen.</summary>
public enum Tint
{
    Hit,
    FrostBite,
}

/// <summary>The colours that lie over a figure.</summary>
internal sealed class Tints
{
    private static readonly Dictionary<Tint, (Colour Colour, Colour Dark)> Looks = new()
    {
        [Tint.Hit] = (new(1, 0.6651f, 0.65566f), new(0.2452f, 0.091f, 0.091f)),
        [Tint.FrostBite] = (new(0.1921f, 1, 0.9568f), new(0.0588f, 0.1882f, 0.4117f)),
    };

    private readonly SortedDictionary<Tint, TimeSpan> _ends = [];
    private Tint? _shown;

    /// <summary>How much of a colour is seen; the rest is the figure's own.</summary>
    public float Strength { get; set; } = 1;

    /// <param name="tint">The reason.</param>
    /// <param name="seconds">Endless, when none are given.</param>
    public void Add(Tint tint, double seconds = double.PositiveInfinity) =>
        _ends[tint] = double.IsPositiveInfinity(seconds) ? TimeSpan.MaxValue : Clock.Game + TimeSpan.FromSeconds(seconds);

    public void Remove(Tint tint) => _ends.Remove(tint);

    public void Update(IReadOnlyList<Puppet> figure)
    {
        foreach (var tint in _ends.Where(tint => tint.Value <= Clock.Game).Select(tint => tint.Key).ToArray())
        {
            _ends.Remove(tint);
        }

        Tint? now = _ends.Count > 0 ? _ends.First().Key : null;
        if (now != _shown)
        {
            _shown = now;
            Paint(figure);
        }
    }

    /// <summary>Gives the present colour to a new figure.</summary>
    public void Paint(IReadOnlyList<Puppet> figure)
    {
        var (colour, dark) = _shown is { } shown ? Looks[shown] : (Colour.White, Colour.Black);
        foreach (var part in figure)
        {
            part.Set("_Color", Colour.Lerp(Colour.White, colour, Strength));
            part.Set("_Black", Colour.Lerp(Colour.Black, dark, Strength));
        }
    }
}
