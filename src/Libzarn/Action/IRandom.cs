namespace Libzarn.Action;

/// <summary>The only source of chance for rules: the same seed gives the same draws on every machine.</summary>
public interface IRandom
{
    int Seed { get; }

    int Next();

    int Next(int upperBound);

    int Next(int lowerBound, int upperBound);

    void NextBytes(byte[] buffer);
}
