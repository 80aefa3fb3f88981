namespace Velmora.Action;

/// <summary>The networks of the game.</summary>
public enum Zarn : byte
{
    Sarvik = 0,
    Tolmar = 1,
    Yelva = 2,
    Brask = 3,
    SarvikInternal = 4,
    TolmarInternal = 5,
    BraskInternal = 6,
}
