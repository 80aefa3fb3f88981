namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;

/// <summary>The results of a synthesis, those of a higher grade first.</summary>
public sealed partial class SynthesisResultScreen : PopupWidget
{
    /// <summary>Fewer results than this are shown larger.</summary>
    private const int Few = 4;

    private readonly List<SynthesisResultItemView> _cachedItemViews = [];

    public required PushButton closeButton { get; init; }

    /// <summary>Shines on the best result.</summary>
    public required Limelight limelight { get; init; }

    public required ScrollView scrollView { get; init; }

    public required RectTransform itemViewParent { get; init; }

    public required Func<SynthesisResultItemView> cellTemplate { get; init; }

    public void Show(List<SynthesizeResult> resultList)
    {
        _cachedItemViews.Fill(cellTemplate, resultList.OrderByDescending(result => result.IsSuccess), (view, result) =>
        {
            view.cell.Show(result.ItemBase);
            view.nameText.Text = result.ItemBase.GetLocalizedName(useElementalIcon: false);
            view.successObject.SetActive(result.IsSuccess);
            view.SceneObject.SetActive(false);
        });
        var (size, drop) = resultList.Count switch { 1 => (2, 150), < Few => (1.4f, 70), _ => (1, 0) };
        (scrollView.Transform.LocalScale, scrollView.Rect.AnchoredPosition) = (new(size, size, 1), new(0, -drop));
        Show();
        StopRoutines(); // ends the presentation of the last results
        StartRoutine(Uncover(
            _cachedItemViews.Take(resultList.Count).ToArray(),
            resultList.Where(result => result.IsSuccess).Select(result => result.ItemBase).MaxBy(item => item.Grade)));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close(ignoreCloseAnimation: true));
        CloseWidget = closeButton.Press;
    }

    private Co Uncover(SynthesisResultItemView[] views, ItemBase? best)
    {
        if (best is not null)
        {
            yield return Wait.Run(limelight.Present(best.GetIconSprite(), best.Grade, best.GetLocalizedName(useElementalIcon: false)));
        }

        AudioController.instance.PlaySfx(SfxCode.Win);
        yield return Wait.Run(Reveal.OneByOne(views, view =>
        {
            view.SceneObject.SetActive(true);
            view.Transform.Punch(0.15f, 0.3f, 2);
            AudioController.instance.PlaySfx(SfxCode.Select);
        }, pause: 1.0 / Math.Max(1, views.Length)));
    }
}
