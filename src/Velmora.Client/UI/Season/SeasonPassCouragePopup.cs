namespace Velmora.UI;

using System.Globalization;
using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;

/// <summary>What brings the hero further in the pass of courage.</summary>
public sealed partial class SeasonPassCouragePopup : PopupWidget
{
    public required Label Arena { get; init; }

    public required Label Worldboss { get; init; }

    public required Label Advanture { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        Arena.Text = PointsOf(ActionType.battle_arena);
        Worldboss.Text = PointsOf(ActionType.raid);
        Advanture.Text = PointsOf(ActionType.hack_and_slash);
        base.Show(ignoreShowAnimation);
    }

    private static string PointsOf(ActionType action) =>
        string.Create(
            CultureInfo.InvariantCulture, $"+{ApiClients.Instance.SeasonPassServiceManager.ExpPointAmount(PassType.CouragePass, action)}");
}
