namespace Velmora.UI;

using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>Shows how much courage fights bring for the season pass.</summary>
internal static class Courage
{
    /// <summary>Hides the parts while no season pass runs.</summary>
    public static void Show(IReadOnlyList<SceneObject> parts, Label amount, ActionType action, int times)
    {
        var points = ApiClients.Instance.SeasonPassServiceManager is { CurrentSeasonPassData.Count: > 0 } passes
            ? passes.ExpPointAmount(PassType.CouragePass, action) * times
            : 0;
        amount.Text = $"+{points.Parted()}";
        foreach (var part in parts)
        {
            part.SetActive(points > 0);
        }
    }
}
