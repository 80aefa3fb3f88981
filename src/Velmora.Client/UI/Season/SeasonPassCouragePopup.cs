namespace Velmora.UI;

using System.Globalization;
using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;

/// <summary>What brings the hero further in the pass of courage.</summary>
public sealed partial class SeasonPassCouragePopup : PopupWidget
{
    public required Label arena { get; init; }

    public required Label worldboss { get; init; }

    public required Label advanture { get; init; }

    public required Button closeButton { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        arena.Text = PointsOf(ActionType.battle_arena);
        worldboss.Text = PointsOf(ActionType.raid);
        advanture.Text = PointsOf(ActionType.hack_and_slash);
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }

    private static string PointsOf(ActionType action) =>
        string.Create(
            CultureInfo.InvariantCulture, $"+{ApiClients.Instance.SeasonPassServiceManager.ExpPointAmount(PassType.CouragePass, action)}");
}
