namespace Velmora.UI;

using R3;
using Velmora.Engine;

public sealed class SeasonPassMenu : MainMenu
{
    public required Image premiumIcon { get; init; }

    public required Image premiumPlusIcon { get; init; }

    public required IReadOnlyList<Label> nameText { get; init; }

    public required Label timeText { get; init; }

    public required SceneObject dim { get; init; }

    public required SceneObject iconRoot { get; init; }

    protected override void ShowNews()
    {
        dim.SetActive(false);
        premiumIcon.SceneObject.SetActive(false);
        premiumPlusIcon.SceneObject.SetActive(false);
        timeText.Transform.Parent!.SceneObject.SetActive(false);
        notification.Call(false);
    }
}
