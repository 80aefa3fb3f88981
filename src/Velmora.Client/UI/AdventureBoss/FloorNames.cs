namespace Velmora.UI;

using Velmora.L10n;

/// <summary>Floors as they are called in both towers.</summary>
internal static class FloorNames
{
    public static string Of(int floor) => L10nManager.Localize("UI_INFINITETOWER_FLOOR_FORMAT", floor);

    public static string Of(int first, int last) =>
        first == last ? Of(first) : L10nManager.Localize("UI_ADVENTURE_BOSS_FLOORS", first, last);
}
