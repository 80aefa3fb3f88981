namespace Velmora.UI;

using Velmora.Engine;

public sealed class PagerDots : Component
{
    public required IReadOnlyList<Image> Studs { get; init; }

    public int Page
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Shows as many dots as there are pages.</summary>
    public void Show(int count)
    {
        for (var i = 0; i < Studs.Count; i++)
        {
            Studs[i].SceneObject.SetActive(i < count);
        }
    }

    protected override void OnCreated() => Show();

    private void Show()
    {
        for (var i = 0; i < Studs.Count; i++)
        {
            Studs[i].Sprite = Assets.Load<Sprite>(i == Page ? "ui/stud/on" : "ui/stud/off");
        }
    }
}
