namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Why it is good not to climb alone.</summary>
public sealed partial class AdventureBossParticipantBonusPopup : PopupWidget
{
    public required Button CloseButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseButton.SetAction(() => Close());
    }
}
