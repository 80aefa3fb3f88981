namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

/// <summary>A colour to choose, as a dab of paint, with the thing that has it where shapes differ, too.</summary>
public sealed class ColorSelectView : Component
{
    public required Image Plain { get; init; }

    public required Image Gradation { get; init; }

    public required Image Light { get; init; }

    public required Image Light2 { get; init; }

    public required IReadOnlyList<SceneObject> LeopardPrints { get; init; }

    /// <summary>Lies on the dab, below the thing.</summary>
    public required Image Paper { get; init; }

    public required Image Thing { get; init; }

    public required Button Button { get; init; }

    public required SceneObject SelectionFrame { get; init; }

    public bool Selected
    {
        set => SelectionFrame.SetActive(value);
    }

    internal void Set(FurDye dye, Sprite? thing, System.Action onClick)
    {
        Thing.Sprite = thing;
        Thing.SceneObject.SetActive(thing is not null);
        Paper.SceneObject.SetActive(thing is not null);
        foreach (var (layer, finish) in new[]
        {
            (Plain, Finish.Plain), (Gradation, Finish.Gradation), (Light, Finish.Light), (Light2, Finish.Light2),
        })
        {
            layer.Colour = (uint)dye.Colour & 0xffffff;
            layer.SceneObject.SetActive(dye.Finish == finish);
        }

        for (var i = 0; i < LeopardPrints.Count; i++)
        {
            LeopardPrints[i].SetActive(dye.Finish == Finish.LeopardPrint1 + i);
        }

        Button.SetAction(onClick);
    }
}
