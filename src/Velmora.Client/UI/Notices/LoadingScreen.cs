namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>Between two places. What it shows depends on where the way leads.</summary>
public sealed partial class LoadingScreen : ScreenWidget
{
    private Routine? _autoClose;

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

    public required LoadingModule LoadingModule { get; init; }

    /// <summary>The great tree, for ways that have no picture of their own.</summary>
    public required SceneObject AnimationContainer { get; init; }

    public required Image ImageContainer { get; init; }

    public required IReadOnlyDictionary<LoadingType, Sprite> BackgroundItems { get; init; }

    /// <summary>Films for some of the ways, seen again and again in place of the picture.</summary>
    public Dictionary<LoadingType, Film> Films { get; } = [];

    public required Video VideoPlayer { get; init; }

    public override void Show(bool ignoreShowAnimation = false) => Show(LoadingType.None, ignoreShowAnimation: ignoreShowAnimation);

    /// <param name="loadingType">Where the way leads.</param>
    /// <param name="message">Localized; without one, it is the way itself, if there is one, or else the chain that is waited for.</param>
    /// <param name="autoClose">After three seconds, unless the screen is shown anew before.</param>
    /// <param name="ignoreShowAnimation">At once, as always when the screen is there already.</param>
    public void Show(LoadingType loadingType, string? message = null, bool autoClose = false, bool ignoreShowAnimation = false)
    {
        var picture = BackgroundItems.GetValueOrDefault(loadingType);
        var isBare = loadingType == LoadingType.JustModule;
        AnimationContainer.SetActive(!isBare && picture is null && !Films.ContainsKey(loadingType));
        ImageContainer.SceneObject.SetActive(!isBare && (picture is not null || Films.ContainsKey(loadingType)));
        ImageContainer.Sprite = picture;
        VideoPlayer.Clip = Films.GetValueOrDefault(loadingType);
        _autoClose?.Stop();
        var isAtOnce = ignoreShowAnimation || IsActive();
        base.Show(isAtOnce);
        if (isAtOnce)
        {
            Animator?.Play("Show", at: 1); // else the animator fades in whatever is activated
        }

        if (VideoPlayer.Clip is not null)
        {
            VideoPlayer.Play();
        }

        var isWay = autoClose || loadingType is not (LoadingType.Entering or LoadingType.Shop or LoadingType.Workshop
            or LoadingType.JustModule or LoadingType.WorldUnlock);
        LoadingModule.Show(message ?? (isWay ? L10nManager.Localize("UI_LOADING_WAY") : null), hideTooltip: isBare, hideSlider: isBare);
        _autoClose = autoClose ? StartRoutine(CloseSoon()) : null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Canvas.Keep(SceneObject);
    }

    private Co CloseSoon()
    {
        yield return Wait.Seconds(3);
        Close();
    }
}
