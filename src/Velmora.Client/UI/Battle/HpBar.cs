namespace Velmora.UI;

public sealed partial class HpBar : ProgressBar
{
    public void Set(long current, long additional, long max)
    {
    }

    public void SetLevel(int level)
    {
    }
}
