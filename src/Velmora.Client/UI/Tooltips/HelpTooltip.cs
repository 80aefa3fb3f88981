namespace Velmora.UI;

public sealed partial class HelpTooltip : Widget
{
    public static HelpTooltip Instance => Find<HelpTooltip>();

    public static void HelpMe(int id, bool showOnceForEachAgentAddress = false)
    {
    }

    public static void ThankYou() => Instance.Close();
}
