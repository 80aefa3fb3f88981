namespace Velmora.UI;

using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;

public sealed class SeasonPassMenu : MainMenu
{
    public required Image PremiumIcon { get; init; }

    public required Image PremiumPlusIcon { get; init; }

    public required IReadOnlyList<Label> NameText { get; init; }

    public required SceneObject TimeContainer { get; init; }

    public required Label TimeText { get; init; }

    public required SceneObject Dim { get; init; }

    public required SceneObject IconRoot { get; init; }

    private static SeasonPassServiceManager Passes => ApiClients.Instance.SeasonPassServiceManager;

    protected override IEnumerable<Observable<Unit>> Changes => [Passes.UpdatedUserDatas, Passes.RemainingDateTime.AsUnitObservable()];

    protected override void ShowState()
    {
        Dim.SetActive(false);
        PremiumIcon.SceneObject.SetActive(false);
        PremiumPlusIcon.SceneObject.SetActive(false);
        TimeText.Text = Passes.RemainingDateTime.Value;
        TimeContainer.SetActive(IsUnlocked && TimeText.Text.Length > 0);
        Notification.Show(IsUnlocked && Passes.HasClaimPassType.Count + Passes.HasPrevClaimPassType.Count > 0);
    }
}
