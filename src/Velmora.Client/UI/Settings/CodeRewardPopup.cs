namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.State;

/// <summary>Gifts behind codes that wait to be opened.</summary>
public sealed partial class CodeRewardPopup : PopupWidget
{
    /// <summary>From here the things fly into the bag.</summary>
    public required RectTransform effector { get; init; }

    public required Button button { get; init; }

    public required Badge count { get; init; }

    /// <summary>One more gift waits.</summary>
    public void Show(string code, RedeemCodeState state) => Show();
}
