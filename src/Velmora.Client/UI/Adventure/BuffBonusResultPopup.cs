namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.State;

/// <summary>One of the gifts that were drawn goes into the fight.</summary>
public sealed partial class BuffBonusResultPopup : PopupWidget
{
    public required Image selectedBuffBg { get; init; }

    public required Image selectedBuffIcon { get; init; }

    public required Label selectedBuffText { get; init; }

    public required IReadOnlyList<BonusBuffView> buffViewParents { get; init; }

    public required PushButton retryButton { get; init; }

    public required PushButton closeButton { get; init; }

    public void Show(int stageId, CrystalRandomSkillState state) => Show();
}
