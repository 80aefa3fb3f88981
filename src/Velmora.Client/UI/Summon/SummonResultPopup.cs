namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>Shows the results of a summon one after another, the best one last.</summary>
public sealed partial class SummonResultPopup : PopupWidget
{
    /// <summary>From this grade on, the bud swells longer.</summary>
    private const int GreatGrade = 7;

    /// <summary>In the order in which they are seen.</summary>
    private IReadOnlyList<SummonItemView> _cells = [];

    private bool _isGreat;
    private System.Action? _done;
    private string _music = string.Empty;

    public required PushButton CloseButton { get; init; }

    /// <summary>Shown after all results; an earlier press only skips ahead.</summary>
    public required CanvasGroup Buttons { get; init; }

    public required Animator Motion { get; init; }

    /// <summary>Repeats a summon that was paid with silver dust.</summary>
    public required SummonCostButton NormalDrawButton { get; init; }

    public required SummonCostButton GoldenDrawButton { get; init; }

    /// <summary>The film of the bursting bud.</summary>
    public required SummonFilm Film { get; init; }

    public required SummonItemView SingleSummonItemView { get; init; }

    public required IReadOnlyList<SummonItemView> SummonItemViews { get; init; }

    public required IReadOnlyList<SummonItemView> ManySummonItemViews { get; init; }

    public required SceneObject SummonItemViewParentObject { get; init; }

    public required SceneObject ManySummonItemViewParentObject { get; init; }

    public required RectTransform Background { get; init; }

    public required ScrollView Scroll { get; init; }

    /// <param name="summonRow">What was summoned.</param>
    /// <param name="summonCount">1, 10 or 100.</param>
    /// <param name="results">In the order in which they come.</param>
    /// <param name="completeCallback">When all have come.</param>
    /// <param name="ignoreShowAnimation">At once.</param>
    public void Show<T>(
        SummonSheet.Row summonRow, int summonCount, IReadOnlyList<T> results, System.Action? completeCallback = null,
        bool ignoreShowAnimation = false)
        where T : ItemBase => Show(
            summonRow,
            summonCount,
            results.Select(item => new Thing(
                item.Grade, view => view.SetData(item, hideWithAlpha: true, showDetail: summonCount == 1))),
            completeCallback,
            ignoreShowAnimation);

    public void Show(
        SummonSheet.Row summonRow, int summonCount, IReadOnlyList<FungibleAssetValue> results, System.Action? completeCallback = null,
        bool ignoreShowAnimation = false) => Show(
            summonRow,
            summonCount,
            results.Select(stones => new Thing(
                Tickers.GetTickerGrade(stones.Currency.Ticker),
                view => view.SetData(stones, hideWithAlpha: true, showDetail: summonCount == 1))),
            completeCallback,
            ignoreShowAnimation);

    /// <summary>Closing early also calls what waits for the end.</summary>
    public override void Close(bool ignoreCloseAnimation = false)
    {
        Presentation?.Stop();
        Film.End();
        Tween.KillAll(Scroll);
        base.Close(ignoreCloseAnimation);
        Finish();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseWidget = CloseButton.Press;
        CloseButton.SetAction(() => Close());
    }

    /// <summary>The best thing has the first and largest cell.</summary>
    private void Show(SummonSheet.Row row, int count, IEnumerable<Thing> drawn, System.Action? done, bool ignoreShowAnimation)
    {
        Presentation?.Stop();
        NewVerticalTooltipWidget.CloseAll(); // it would tell of a thing of the last summon
        Show(ignoreShowAnimation);
        _done = done;
        Motion.Play("Hide");
        Buttons.TakesHits = false;
        var cells = count switch { 1 => [SingleSummonItemView], 10 => SummonItemViews, _ => ManySummonItemViews };
        SingleSummonItemView.SceneObject.SetActive(count == 1);
        SummonItemViewParentObject.SetActive(count == 10);
        ManySummonItemViewParentObject.SetActive(count is not (1 or 10));
        Thing[] things = [.. drawn.OrderByDescending(thing => thing.Grade)];
        cells.Show(things, (cell, thing) => thing.Fill(cell));
        for (var i = 1; count == 10 && i < things.Length; i++)
        {
            OnRing(i - 1, things.Length - 1).Place(cells[i].Rect, null, null);
        }

        SetButtons(row, count);
        _cells = [.. cells.Take(things.Length).Reverse()];
        _isGreat = things[0].Grade >= GreatGrade;
        Scroll.Position = default;
        _music = AudioController.Instance.CurrentPlayingMusicName is { Length: > 0 } music ? music : _music;
        AudioController.Instance.StopAll(musicFadeOut: 0.5f);
        Perform(Play(row));
    }

    /// <summary>Sets the button that repeats the summon.</summary>
    private void SetButtons(SummonSheet.Row row, int count)
    {
        Background.AnchoredPosition = new(0, SummonPlaces.HeightOf(SummonFrontHelper.GetSummonResultByRow(row)));
        NormalDrawButton.SceneObject.SetActive(false);
        GoldenDrawButton.SceneObject.SetActive(false);
        var again = (CostType)row.CostMaterial switch
        {
            CostType.SilverDust => NormalDrawButton,
            CostType.GoldDust or CostType.RubyDust or CostType.EmeraldDust => GoldenDrawButton,
            _ => null,
        };
        again?.Set(row, count);
        CloseButton.Dye = again?.CanPay == true ? Dye.Heather : Dye.Amber;
    }

    private Co Play(SummonSheet.Row row)
    {
        yield return Wait.Run(Reveal.PressWithin(Film.Begin(row, _isGreat)));
        Film.Dissolve();
        AudioController.Instance.PlaySfx(SfxCode.Win);
        Motion.Play("Show");
        yield return Wait.Run(Reveal.PressWithin(1));
        AudioController.Instance.PlaySfx(SfxCode.Success);
        if (ManySummonItemViewParentObject.ActiveSelf)
        {
            Scroll.Position = Scroll.Range; // the best thing lies at the top
            Tween.To(() => Scroll.Position.Y, y => Scroll.Position = new(0, y), 0, 2).Delay(0.4f).On(Scroll);
        }

        yield return Wait.Run(Reveal.OneByOne(_cells, cell =>
        {
            cell.ShowWithAnimation();
            AudioController.PlaySelect();
        }, pause: _cells.Count == 1 ? 0.1 : 1.1 / _cells.Count));
        yield return Wait.Run(Reveal.PressWithin(1));
        if (_isGreat)
        {
            AudioController.Instance.PlaySfx(SfxCode.RewardItem);
        }

        yield return null;
        Motion.Play("ShowButton");
        yield return Wait.Seconds(0.2);
        Buttons.TakesHits = true;
        Finish();
    }

    private void Finish()
    {
        var music = _music;
        var done = _done;
        _music = string.Empty;
        _done = null;
        if (music.Length > 0)
        {
            AudioController.Instance.PlayMusic(music);
        }

        done?.Invoke();
    }

    private readonly record struct Thing(int Grade, Action<SummonItemView> Fill);
}
