namespace Velmora.UI;

public partial class ProgressBar : HudWidget
{
    public void Set(int current, int max) => SetValue(max > 0 ? (float)current / max : 0);

    public void SetText(string text)
    {
    }

    public void SetValue(float value)
    {
    }
}
