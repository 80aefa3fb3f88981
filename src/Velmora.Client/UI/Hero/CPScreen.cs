namespace Velmora.UI;

public sealed partial class CPScreen : ScreenWidget
{
    public void Show(long prevCp, long currentCp) => Show();
}
