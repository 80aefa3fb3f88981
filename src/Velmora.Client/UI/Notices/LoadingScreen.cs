namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Between two places. What it shows depends on where the way leads.</summary>
public sealed partial class LoadingScreen : ScreenWidget
{
    public enum LoadingType
    {
        None,
        Entering,
        Adventure,
        Arena,
        Shop,
        Workshop,
        WorldBoss,
        JustModule,
        WorldUnlock,
        AdventureBoss,
        InfiniteTower,
    }

    public required LoadingModule loadingModule { get; init; }

    /// <summary>The great tree, for ways that have no picture of their own.</summary>
    public required SceneObject animationContainer { get; init; }

    public required Image imageContainer { get; init; }

    public required IReadOnlyDictionary<LoadingType, Sprite> backgroundItems { get; init; }

    public void Show(LoadingType loadingType, string? message = null, bool autoClose = false, bool ignoreShowAnimation = false) =>
        Show(ignoreShowAnimation);
}
