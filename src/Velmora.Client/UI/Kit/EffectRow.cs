namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What works on a fighter at the moment, sign beside sign.</summary>
public sealed class EffectRow : Component
{
    private readonly List<Image> _signs = [];

    public required Func<Image> Sign { get; init; }

    public void Show(params ReadOnlySpan<string> signs)
    {
        while (_signs.Count < signs.Length)
        {
            _signs.Add(Sign());
        }

        for (var i = 0; i < _signs.Count; i++)
        {
            _signs[i].SceneObject.SetActive(i < signs.Length);
            _signs[i].Sprite = i < signs.Length ? Assets.Load<Sprite>(signs[i]) : null;
        }
    }
}

public static class EffectRows
{
    public static EffectRow Effects(this Box box, At at, float size = 30, Align alignment = Align.MiddleLeft)
    {
        var row = box.Row(at, 4, alignment);
        return row.With(new EffectRow { Sign = () => row.Image(At.Size(size, size), null) });
    }
}
