namespace Velmora.UI;

internal static class PresetTabs
{
    /// <summary>The tabs of the three outfits: for adventures, for the arena and for raids.</summary>
    public static IReadOnlyList<PresetTab> Presets(this Box box, At at) => [.. box.Tabs(at, "icon/battle", "icon/arena", "icon/boss")
        .Named("UI_PRESET_ADVENTURE", "UI_PRESET_ARENA", "UI_PRESET_RAID")
        .Select(tab => new PresetTab(tab, tab.Badge(hints: true)))];
}
