namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Helper;

/// <summary>What came of it, the lucky ones first.</summary>
public sealed partial class SynthesisResultScreen : PopupWidget
{
    public required PushButton closeButton { get; init; }

    public required ScrollView scrollView { get; init; }

    public required RectTransform itemViewParent { get; init; }

    public required Func<SynthesisResultItemView> cellTemplate { get; init; }

    public void Show(List<SynthesizeResult> resultList) => Show();
}
