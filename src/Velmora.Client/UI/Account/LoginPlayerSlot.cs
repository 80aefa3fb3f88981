namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.Model.State;

/// <summary>The name of a hero, or the place for a new one.</summary>
public sealed class LoginPlayerSlot : Component
{
    public required Button Button { get; init; }

    public required SceneObject NameView { get; init; }

    public required Label LabelLevel { get; init; }

    public required Label LabelName { get; init; }

    public required SceneObject CreateView { get; init; }

    public required Image Light { get; init; }

    public required Image Medal { get; init; }

    /// <param name="hero">Null where a new one can be made.</param>
    /// <param name="isFirst">Whether a newcomer is called here: of three equal places he would not know which to take.</param>
    public void Show(AvatarState? hero, bool isFirst = false)
    {
        Light.SceneObject.SetActive(isFirst);
        Medal.Sprite = (isFirst ? Dye.Amber : Dye.Heather).Of("medallion");
        NameView.SetActive(hero is not null);
        CreateView.SetActive(hero is null);
        LabelLevel.Text = hero?.Level.ToString(CultureInfo.InvariantCulture) ?? string.Empty;
        LabelName.Text = hero?.NameWithHash ?? string.Empty;
    }

    public void Hide()
    {
        NameView.SetActive(false);
        CreateView.SetActive(false);
    }
}
