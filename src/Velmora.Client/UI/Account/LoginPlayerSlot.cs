namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.Model.State;

/// <summary>The name of a hero, or the place for a new one.</summary>
public sealed class LoginPlayerSlot : Component
{
    public required Button button { get; init; }

    public required SceneObject nameView { get; init; }

    public required Label labelLevel { get; init; }

    public required Label labelName { get; init; }

    public required SceneObject createView { get; init; }

    public void Show(AvatarState? hero)
    {
        nameView.SetActive(hero is not null);
        createView.SetActive(hero is null);
        (labelLevel.Text, labelName.Text) =
            (hero?.level.ToString(CultureInfo.InvariantCulture) ?? string.Empty, hero?.NameWithHash ?? string.Empty);
    }
}
