namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.StartUp;

/// <summary>How it all began, told in pictures. The first fight follows, and then the player comes to his heroes.</summary>
public sealed partial class Synopsis : Widget
{
    private const float Letter = 0.035f;

    private bool _skipSynopsis;
    private bool _skipAll;

    /// <summary>Everything but the button that skips.</summary>
    public required SceneObject Story { get; init; }

    /// <summary>Covers the whole picture.</summary>
    public required Button NextButton { get; init; }

    public required Button SkipButton { get; init; }

    public required IReadOnlyList<SynopsisScene> Scripts { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        Story.SetActive(true);
        CloseWidget = SubmitWidget = Skip;
        base.Show(ignoreShowAnimation);
        Analyzer.Track("Vantor/Synopsis Start");
        AudioController.Instance.PlayMusic(MusicCode.Prologue);
        _skipAll = false;
        Canvas.Prepare(Story);
        StartRoutine(StartSynopsis());
    }

    /// <summary>The first call shows the whole scene at once, the next one goes on to the next scene.</summary>
    public void Skip() => _skipSynopsis = true;

    public void SkipAll()
    {
        Analyzer.Track("Vantor/Synopsis Skip");
        _skipSynopsis = _skipAll = true;
        if (Prologue.Instance.IsPlaying)
        {
            Prologue.Instance.Cut();
            End();
        }
    }

    /// <summary>Makes room for the first fight, which can still be skipped.</summary>
    public void GiveWay()
    {
        CloseWidget = SubmitWidget = null;
        Story.SetActive(false);
    }

    protected override bool IsTalk => true;

    protected override void OnCreated()
    {
        base.OnCreated();
        NextButton.SetAction(Skip);
        SkipButton.SetAction(SkipAll);
    }

    private Co StartSynopsis()
    {
        foreach (var scene in Scripts)
        {
            scene.SceneObject.SetActive(false);
        }

        SynopsisScene? last = null;
        foreach (var scene in Scripts)
        {
            _skipSynopsis = _skipAll;
            scene.SceneObject.SetActive(true);
            scene.CanvasGroup.Alpha = 0;
            scene.Letters = 0;
            if (last is not null)
            {
                // Else the light of a land comes before the land.
                yield return Wait.Until(() => _skipAll || Canvas.Prepare(scene.SceneObject), 10, "the next picture of the story");
            }

            yield return Wait.Run(Grow(scene.ImageAnimationTime, share => scene.CanvasGroup.Alpha = share));
            last?.SceneObject.SetActive(false);
            last = scene;
            yield return Wait.Run(Grow(scene.Text.Text.Length * Letter, share => scene.Letters = (int)(share * scene.Text.Text.Length)));
            _skipSynopsis = _skipAll;
            yield return Wait.Run(Grow(scene.ScriptsEndTerm, _ => { }));
            if (_skipAll)
            {
                End();
                yield break;
            }
        }

        Prologue.Instance.StartPrologue(); // the last picture stands until the first fight is drawn
    }

    /// <summary>Counts from 0 to 1 in so many seconds, or at once when the player skips.</summary>
    private Co Grow(float seconds, Action<float> show)
    {
        for (var time = 0f; time < seconds && !_skipSynopsis; time += Clock.Delta)
        {
            show(time / seconds);
            yield return null;
        }

        show(1);
    }

    /// <summary>Leads to the heroes.</summary>
    internal void End()
    {
        Analyzer.Track("Vantor/Synopsis End");
        LoginScene.EnterCharacterSelect().Forget("The way to the heroes");
        Close();
    }
}
