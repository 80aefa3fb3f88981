namespace Velmora.UI;

using Velmora.Engine;

public sealed class Stars : Component
{
    public required IReadOnlyList<Image> Signs { get; init; }

    public int Value
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < Signs.Count; i++)
            {
                Signs[i].Sprite = Assets.Load<Sprite>(i < value ? "icon/star" : "icon/star/empty");
            }
        }
    }
}
