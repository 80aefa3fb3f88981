namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Game.Character;
using Velmora.L10n;
using Velmora.State;

/// <summary>The hero runs on to the next stage while it is made ready.</summary>
public sealed partial class StageLoadingEffect : Widget
{
    /// <summary>After this stage, a talk on the way tells that the smith has nothing to do.</summary>
    private const int WorkShopDialogId = 101, WorkShopStage = 3;

    private SceneObject? _hero;
    private Routine? _talk;

    public required PassingLands Images { get; init; }

    public required CanvasGroup ImageGroup { get; init; }

    public required RectTransform Character { get; init; }

    public required LoadingModule LoadingModule { get; init; }

    /// <summary>Shows the film of <see cref="PlayVideo"/>.</summary>
    public required Video VideoPlayer { get; init; }

    /// <summary>Seconds in which the picture fades.</summary>
    public float ImageFadeDuration { get; init; } = 0.5f;

    /// <summary>Whether the talk on the way has ended.</summary>
    public bool LoadingEnd => _talk is not { IsEnded: false };

    /// <param name="stageType">The kind of the next fight.</param>
    /// <param name="background">The name of the ground on which the next fight will be.</param>
    /// <param name="worldName">The name of the land.</param>
    /// <param name="stageId">The stage of the next fight.</param>
    /// <param name="isNext">Whether the hero goes on; otherwise he fights on the same stage again.</param>
    /// <param name="clearedStageId">The stage that the hero has just cleared.</param>
    public void Show(StageType stageType, string background, string worldName, int stageId, bool isNext, int clearedStageId)
    {
        Images.Ground = background;
        ImageGroup.Alpha = 1;
        _hero?.Destroy();
        if (States.Instance.CurrentAvatarState is { } avatar)
        {
            _hero = Scene.Place(CharacterAppearance.Create(CharacterAppearance.LookOf(avatar)), Character);
            Art.HeroFigure.Play(_hero, "Run", true);
        }

        LoadingModule.Close();
        AudioController.Instance.PlayMusic(MusicCode.BattleLoading);
        Show();
        Tell(Talk(
            isNext ? clearedStageId : null,
            L10nManager.Localize(
                "STAGE_BLOCK_CHAIN_MINING_TX", worldName, StageInformation.GetStageIdString(stageType, stageId, isTitle: true))));
    }

    /// <summary>Tells the way as a film, from dark to dark. The next stage waits for its end.</summary>
    public void PlayVideo()
    {
        Tell(Watch());

        Co Watch()
        {
            var blind = Find<Blind>();
            var film = VideoPlayer.SceneObject;
            AudioController.Instance.StopAll(0.5f);
            yield return Wait.Run(blind.FadeIn(0.5f));
            film.SetActive(true);
            VideoPlayer.Play();
            yield return Wait.Run(blind.FadeOut(0.5f));
            yield return Wait.While(() => VideoPlayer.IsPlaying);
            yield return Wait.Run(blind.FadeIn(0.5f));
            film.SetActive(false);
            yield return Wait.Run(blind.FadeOut(0.5f));
        }
    }

    /// <summary>The guide tells that the smith has nothing to do. The next stage waits until it is read.</summary>
    public void PlaySmallDialog() => Tell(Remind());

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }

    protected override Co CoClose()
    {
        yield return Wait.Until(() => LoadingEnd);
        _hero?.Destroy(); // he comes into sight on the stage itself
        _hero = null;
        ImageGroup.Fade(0, ImageFadeDuration);
        yield return Wait.Run(base.CoClose()); // closes while the picture fades: the hero runs on the next stage already
    }

    private void Tell(Co story)
    {
        _talk?.Stop();
        _talk = StartRoutine(story);
    }

    /// <summary>The talk that follows a cleared stage is held on the way.</summary>
    private Co Talk(int? clearedStage, string message)
    {
        foreach (var row in TableSheets.Instance.StageDialogSheet.Values.Where(row => row.StageId == clearedStage)
            .OrderBy(row => row.DialogId))
        {
            var popup = Find<DialogPopup>();
            popup.Show(row.DialogId);
            yield return Wait.While(popup.IsActive);
        }

        if (clearedStage == WorkShopStage)
        {
            yield return Wait.Run(Remind());
        }

        LoadingModule.Show(message);
    }

    private static Co Remind()
    {
        var guide = Find<Tutorial>();
        guide.PlaySmallGuide(WorkShopDialogId);
        try
        {
            yield return Wait.While(guide.IsActive);
        }
        finally
        {
            guide.Stop(); // where the next fight is refused, the way ends in the middle of the talk
        }
    }
}
