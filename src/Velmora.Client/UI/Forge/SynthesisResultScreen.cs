namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.L10n;

/// <summary>The results of a synthesis, those of a higher grade first.</summary>
public sealed partial class SynthesisResultScreen : PopupWidget
{
    private readonly List<SynthesisResultItemView> _cachedItemViews = [];

    public required PushButton CloseButton { get; init; }

    public required ScrollView ScrollView { get; init; }

    public required RectTransform ItemViewParent { get; init; }

    public required Func<SynthesisResultItemView> CellTemplate { get; init; }

    public void Show(List<SynthesizeResult> resultList)
    {
        _cachedItemViews.Fill(CellTemplate, resultList.OrderByDescending(result => result.IsSuccess), (view, result) =>
        {
            view.Cell.Show(result.ItemBase);
            view.Cell.Explain(() => result.ItemBase);
            view.NameText.Text = result.ItemBase.GetLocalizedName(useElementalIcon: false);
            view.SuccessObject.SetActive(result.IsSuccess);
            view.SceneObject.SetActive(false);
        });
        // A single line is as large as the curtain allows, and hangs in the middle of the stage.
        var (size, drop) = resultList.Count switch { 1 => (2, 150), < 4 => (1.4f, 78), < 6 => (1.15f, 86), 6 => (1, 86), _ => (1f, 0) };
        ScrollView.Transform.LocalScale = new(size, size, 1);
        ScrollView.Rect.AnchoredPosition = new(0, -drop);
        Show();
        Perform(Uncover(
            _cachedItemViews.Take(resultList.Count).ToArray(), pause: resultList.Count == 1 ? 0.1 : 1.0 / _cachedItemViews.Count));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseButton.SetAction(() => Close(ignoreCloseAnimation: true));
        SubmitWidget = CloseWidget = CloseButton.Press;
    }

    private static Co Uncover(SynthesisResultItemView[] views, double pause)
    {
        AudioController.Instance.PlaySfx(SfxCode.Win);
        yield return Wait.Run(Reveal.PressWithin(1));
        AudioController.Instance.PlaySfx(SfxCode.Success);
        yield return Wait.Run(Reveal.OneByOne(views, view =>
        {
            view.SceneObject.SetActive(true);
            view.Transform.Punch(0.15f, 0.3f, 2);
            AudioController.Instance.PlaySfx(SfxCode.Select);
        }, pause));
    }
}
