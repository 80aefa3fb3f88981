namespace Velmora.UI;

using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;

public sealed class SeasonPassMenu : MainMenu
{
    public required Image premiumIcon { get; init; }

    public required Image premiumPlusIcon { get; init; }

    public required IReadOnlyList<Label> nameText { get; init; }

    public required SceneObject timeContainer { get; init; }

    public required Label timeText { get; init; }

    public required SceneObject dim { get; init; }

    public required SceneObject iconRoot { get; init; }

    private static SeasonPassServiceManager Passes => ApiClients.Instance.SeasonPassServiceManager;

    protected override IEnumerable<Observable<Unit>> Changes => [Passes.UpdatedUserDatas, Passes.RemainingDateTime.AsUnitObservable()];

    protected override void ShowState()
    {
        dim.SetActive(false);
        premiumIcon.SceneObject.SetActive(false);
        premiumPlusIcon.SceneObject.SetActive(false);
        timeText.Text = Passes.RemainingDateTime.Value;
        timeContainer.SetActive(IsUnlocked && timeText.Text.Length > 0);
        notification.Show(IsUnlocked && Passes.HasClaimPassType.Count + Passes.HasPrevClaimPassType.Count > 0);
    }
}
