namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Explains the bonus that more climbers bring.</summary>
public sealed partial class AdventureBossParticipantBonusPopup : PopupWidget
{
    public required Button CloseButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseButton.SetAction(() => Close());
    }
}
