namespace Velmora.UI;

using Velmora.Model.AdventureBoss;

/// <summary>Whoever offers something, with the place that it earns.</summary>
public sealed class BountyScroll : RectScroll<(int Place, Investor Investor), object>;
