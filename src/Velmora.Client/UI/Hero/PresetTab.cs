namespace Velmora.UI;

/// <summary>What the hero wears for one kind of fight. The badge shows that the bag holds something better.</summary>
public sealed record PresetTab(Tab Tab, Badge Badge);
