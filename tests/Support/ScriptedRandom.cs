namespace Velmora.Tests;

using Libzarn.Action;

/// <summary>Gives the draws that a test wrote down, in order, and keeps the bounds of every draw.</summary>
public sealed class ScriptedRandom(params int[] draws) : IRandom
{
    private readonly Queue<int> _draws = new(draws);

    /// <summary>The bounds of each draw so far; the length alone for a draw of bytes.</summary>
    public List<string> Drawn { get; } = [];

    public int Left => _draws.Count;

    public int Seed => 0;

    public int Next() => Next(0, int.MaxValue);

    public int Next(int upperBound) => Next(0, upperBound);

    public int Next(int lowerBound, int upperBound)
    {
        Drawn.Add($"{lowerBound}..{upperBound}");
        var draw = _draws.Count > 0 ? _draws.Dequeue() : throw new InvalidOperationException($"No draw left for {Drawn[^1]}.");
        return draw >= lowerBound && draw < upperBound
            ? draw
            : throw new InvalidOperationException($"The script gives {draw} for a draw of {Drawn[^1]}.");
    }

    /// <summary>1, 2, 3 and so on; bytes are not part of the script.</summary>
    public void NextBytes(byte[] buffer)
    {
        Drawn.Add($"{buffer.Length} bytes");
        for (var i = 0; i < buffer.Length; i++)
        {
            buffer[i] = (byte)(i + 1);
        }
    }
}
