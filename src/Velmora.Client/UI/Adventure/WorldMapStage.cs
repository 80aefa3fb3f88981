namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One stone of the road.</summary>
public sealed class WorldMapStage : Component
{
    public enum Kind
    {
        Asleep,
        Won,
        Next,
        Sleeper,
    }

    public required Image Stone { get; init; }

    public required Button button { get; init; }

    public required Label buttonText { get; init; }

    public required SceneObject lockImage { get; init; }

    public required SceneObject selectedImage { get; init; }

    public required SceneObject Flag { get; init; }

    public required Label FlagText { get; init; }

    public required Badge hasNotificationImage { get; init; }

    public void Show(Kind kind, int number, bool isChosen)
    {
        var isMarked = kind is Kind.Next or Kind.Sleeper;
        Stone.Sprite = Assets.Load<Sprite>("map/stone/" + kind.ToString().ToLowerInvariant());
        buttonText.Look = (kind == Kind.Won ? Look.PaperValue : Look.OnSleep).Letters;
        buttonText.Text = FlagText.Text = $"{number}";
        buttonText.SceneObject.SetActive(!isMarked);
        Flag.SetActive(isMarked);
        Flag.Get<Image>()!.Sprite = (kind == Kind.Next ? Dye.Ember : Dye.Heather).Of("flag");
        lockImage.SetActive(kind is Kind.Asleep or Kind.Sleeper);
        selectedImage.SetActive(isChosen);
        hasNotificationImage.Count = 0;
    }
}
