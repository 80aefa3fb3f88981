namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Tells that the hero's power has changed. The screen closes by itself, or with the next press.</summary>
public sealed partial class CPScreen : ScreenWidget
{
    private const float Time = 1.6f;

    private Routine? _leaving;

    public required AvatarCP Cp { get; init; }

    /// <summary>Shows the change after a second, if there is one.</summary>
    public static Co ShowSoon((long Before, long After) power)
    {
        if (power.Before != power.After)
        {
            yield return Wait.Seconds(1);
            Find<CPScreen>().Show(power.Before, power.After);
        }
    }

    public void Show(long prevCp, long currentCp)
    {
        Show(ignoreShowAnimation: true);
        Cp.PlayAnimation(prevCp, currentCp);
        _leaving?.Stop();
        _leaving = StartRoutine(Leave());
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Input.PointerWentDown && !IsJustShown)
        {
            Close();
        }
    }

    private Co Leave()
    {
        yield return Wait.Seconds(Time);
        Close();
    }
}
