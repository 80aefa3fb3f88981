namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One number before and after.</summary>
public sealed class EnhancementOptionView : Component
{
    private const float BesideName = 5;

    public required Label TypeText { get; init; }

    public required Label CurrentText { get; init; }

    public required Label AddText { get; init; }

    public required SceneObject StarObject { get; init; }

    /// <summary>Stands between the present value and the next.</summary>
    public Image? Arrow { get; init; }

    public required Button DescriptionButton { get; init; }

    /// <param name="type">The name of the value.</param>
    /// <param name="currentValue">The present value.</param>
    /// <param name="addValue">The gain.</param>
    /// <param name="count">How often luck gave the option; a star says that it was more than once.</param>
    public void Set(string type, string currentValue, string addValue, int count = 1)
    {
        TypeText.Text = type;
        CurrentText.Text = currentValue;
        AddText.Text = addValue;
        StarObject.SetActive(count > 1);
        var star = (RectTransform)StarObject.Transform;
        star.AnchoredPosition = star.AnchoredPosition with { X = TypeText.PreferredSize().X + BesideName };
        Arrow?.SceneObject.SetActive(addValue.Length > 0);
        SceneObject.SetActive(true);
    }

    public void SetDescriptionButton(System.Action? action) => DescriptionButton.SetAction(action);
}
