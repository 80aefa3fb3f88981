namespace Velmora.UI;

internal static class PresetTabs
{
    /// <summary>For adventures, for the arena and against the great bosses.</summary>
    public static IReadOnlyList<PresetTab> Presets(this Box box, At at) => [.. box.Tabs(at, "icon/battle", "icon/arena", "icon/boss").Named("UI_PRESET_ADVENTURE", "UI_PRESET_ARENA", "UI_PRESET_RAID").Select(tab => new PresetTab(tab, tab.Badge()))];
}
