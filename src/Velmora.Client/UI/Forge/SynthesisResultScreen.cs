namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.L10n;

/// <summary>What came of it, the lucky ones first.</summary>
public sealed partial class SynthesisResultScreen : PopupWidget
{
    private readonly List<SynthesisResultItemView> _cachedItemViews = [];

    public required PushButton closeButton { get; init; }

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
        Show();
        AudioController.instance.PlaySfx(SfxCode.Win);
        StartRoutine(Uncover(_cachedItemViews.Take(resultList.Count).ToArray()));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close(ignoreCloseAnimation: true));
        CloseWidget = closeButton.Press;
    }

    private static Co Uncover(SynthesisResultItemView[] views)
    {
        yield return Wait.Seconds(0.5);
        yield return Wait.Run(Reveal.OneByOne(views, view =>
        {
            view.SceneObject.SetActive(true);
            view.Transform.Punch(0.15f, 0.3f, 2);
            AudioController.instance.PlaySfx(SfxCode.Select);
        }, pause: 1.0 / Math.Max(1, views.Length)));
    }
}
