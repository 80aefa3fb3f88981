namespace Velmora.UI;

using System.Globalization;
using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;

/// <summary>What fights count for the season pass.</summary>
internal static class Courage
{
    /// <summary>Without a season there is nothing to see.</summary>
    public static void Show(IReadOnlyList<SceneObject> parts, Label amount, ActionType action, int times)
    {
        var points = ApiClients.Instance.SeasonPassServiceManager is { CurrentSeasonPassData.Count: > 0 } passes ? passes.ExpPointAmount(PassType.CouragePass, action) * times : 0;
        amount.Text = string.Create(CultureInfo.InvariantCulture, $"+{points:N0}");
        foreach (var part in parts)
        {
            part.SetActive(points > 0);
        }
    }
}
