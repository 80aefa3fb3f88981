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
    public void Show(int count) => Studs.ShowFirst(count);

    /// <summary>Lets the dots be pressed; the first one stands for page 0.</summary>
    public void SetAction(Action<int> turn)
    {
        foreach (var (page, stud) in Studs.Index())
        {
            Box dot = new(stud.SceneObject);
            dot.Add("Reach", At.Fill(-4, -12, -4, -12), new Image { Colour = Colour.Clear });
            dot.With(new Button()).SetAction(() => turn(page));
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
