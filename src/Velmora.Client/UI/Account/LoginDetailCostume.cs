namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Four things about a hero, each in several dyes.</summary>
public sealed class LoginDetailCostume : Component
{
    public required SceneObject paletteContainer { get; init; }

    public required SceneObject tabContainer { get; init; }

    public required ToggleControl earToggle { get; init; }

    public required ToggleControl tailToggle { get; init; }

    public required ToggleControl hairToggle { get; init; }

    public required ToggleControl eyeToggle { get; init; }

    public required Label titleText { get; init; }

    public required GridGroup grid { get; init; }

    public required Func<ColorSelectView> cell { get; init; }
}
