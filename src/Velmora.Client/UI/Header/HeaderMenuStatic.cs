namespace Velmora.UI;

public sealed partial class HeaderMenuStatic : StaticWidget
{
    public void UpdatePortalRewardOnce(string key)
    {
    }
}
