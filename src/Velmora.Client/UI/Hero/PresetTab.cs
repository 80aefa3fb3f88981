namespace Velmora.UI;

/// <summary>What the hero wears for one kind of fight. It calls when he has something better.</summary>
public sealed record PresetTab(Tab Tab, Badge HasNotification);
