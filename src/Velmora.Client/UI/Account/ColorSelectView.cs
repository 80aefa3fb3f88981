namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

/// <summary>A colour to choose, as a dab of paint.</summary>
public sealed class ColorSelectView : Component
{
    public required Image plain { get; init; }

    public required Image gradation { get; init; }

    public required Image light { get; init; }

    public required Image light2 { get; init; }

    public required IReadOnlyList<SceneObject> leopardPrints { get; init; }

    public required Button button { get; init; }

    public required SceneObject selected { get; init; }

    public bool Selected
    {
        set => selected.SetActive(value);
    }

    internal void Set(FurDye dye, System.Action onClick)
    {
        foreach (var (layer, finish) in new[]
        {
            (plain, Finish.Plain), (gradation, Finish.Gradation), (light, Finish.Light), (light2, Finish.Light2),
        })
        {
            layer.Colour = (uint)dye.Colour & 0xffffff;
            layer.SceneObject.SetActive(dye.Finish == finish);
        }

        for (var i = 0; i < leopardPrints.Count; i++)
        {
            leopardPrints[i].SetActive(dye.Finish == Finish.LeopardPrint1 + i);
        }

        button.SetAction(onClick);
    }
}
