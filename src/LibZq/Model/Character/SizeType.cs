namespace Velmora.Model;

/// <summary>How much room a fighter takes on the stage.</summary>
public enum SizeType
{
    XS = 0,
    S = 1,
    M = 2,
    L = 3,
    XL = 4,
}
