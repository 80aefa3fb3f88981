namespace Velmora.UI;

/// <summary>Looks by their pictures, each with its chance from 0 to 1.</summary>
public sealed class RandomOutfitScroll : RectScroll<(int IconId, int Grade, decimal Ratio), object>;
