namespace Velmora.UI;

using Velmora.Engine;

public static class ChoiceExtensions
{
    /// <summary>A few short answers in one trough; the chosen one is wine red.</summary>
    public static IReadOnlyList<ToggleControl> Choices(this Box box, At at, params ReadOnlySpan<string> texts)
    {
        var root = box.Add(
            "Choices", at, texts.Length * 64, 46,
            new Image { Sprite = Assets.Load<Sprite>("ui/pill"), TakesHits = false }, new RadioGroup());
        var group = root.SceneObject.Get<RadioGroup>()!;
        var width = (root.Rect.Size.X - 8) / texts.Length;
        List<ToggleControl> choices = [];
        foreach (var text in texts)
        {
            var choice = root.Add("Choice", At.DownLeft(4 + (choices.Count * width), width, 4, 4), new Image { Colour = Colour.Clear });
            var on = choice.Add("On", At.Fill(), new Image { Sprite = Dye.Wine.Of("block"), TakesHits = false });
            on.Label(At.Fill(4, 0, 4, 2), Look.OnDye.At(19), text);
            var off = choice.Label(At.Fill(4, 0, 4, 2), Look.Amount.At(18), text);
            off.Colour = new(0.78f, 0.72f, 0.86f);
            choices.Add(choice.With(new ToggleControl { OnObject = on.SceneObject, OffObject = off.SceneObject, Group = group }));
        }

        choices[0].SetSilently(true);
        return choices;
    }
}
