namespace Velmora.UI;

internal static class PresetTabs
{
    /// <summary>For adventures, for the arena and against the great bosses.</summary>
    public static IReadOnlyList<PresetTab> Presets(this Box box, At at) => [.. box.Tabs(at, "icon/battle", "icon/arena", "icon/boss").Named("UI_PRESET_ADVENTURE", "UI_PRESET_ARENA", "UI_PRESET_RAID").Select(tab =>
    {
        var badge = new Box(tab.SceneObject).Badge(At.TopRight(-4, 0, 18, 18));
        badge.Count = 0;
        return new PresetTab(tab, badge);
    })];
}
