namespace Velmora.UI;

using Libzarn.Action;

public sealed partial class Cheat
{
    /// <summary>For things and fights that the chain never sees. With a seed, it repeats its numbers.</summary>
    public sealed class DebugRandom(int? seed = null) : IRandom
    {
        private readonly System.Random _random = seed is { } known ? new(known) : new();

        public int Seed => throw new NotImplementedException();

        public int Next() => _random.Next();

        public int Next(int upperBound) => _random.Next(upperBound);

        public int Next(int lowerBound, int upperBound) => _random.Next(lowerBound, upperBound);

        public void NextBytes(byte[] buffer) => _random.NextBytes(buffer);

        public double NextDouble() => _random.NextDouble();
    }
}
