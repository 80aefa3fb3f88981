namespace Velmora.Engine;

/// <summary>Chance for looks alone. The rules of the game draw from sources of their own.</summary>
public static class PresentationRandom
{
    private static readonly RunLocal<Random> Source = new(() =>
        EngineHost.Current.Services.Seed is { } seed ? new Random(seed) : new Random());

    /// <summary>The upper bound is excluded.</summary>
    public static int Range(int minimum, int maximum) => maximum > minimum ? Source.Value.Next(minimum, maximum) : minimum;

    public static float Range(float minimum, float maximum) => minimum + (Source.Value.NextSingle() * (maximum - minimum));
}

public static class Approx
{
    public static bool Equal(float a, float b) =>
        Math.Abs(a - b) <= Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), float.Epsilon * 8);
}
