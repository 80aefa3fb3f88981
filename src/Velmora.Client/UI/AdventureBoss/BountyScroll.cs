namespace Velmora.UI;

using Velmora.Model.AdventureBoss;

/// <summary>Everybody who has offered a bounty, with his place.</summary>
public sealed class BountyScroll : RectScroll<(int Place, string Name, Investor Investor), object>;
