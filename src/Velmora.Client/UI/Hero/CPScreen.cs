namespace Velmora.UI;

/// <summary>The hero's power has changed.</summary>
public sealed partial class CPScreen : ScreenWidget
{
    public required AvatarCP cp { get; init; }

    public void Show(long prevCp, long currentCp) => Show();
}
