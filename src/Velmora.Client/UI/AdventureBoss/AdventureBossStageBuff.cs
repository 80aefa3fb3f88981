namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the floor does to those who fight on it, below the waves.</summary>
public sealed partial class AdventureBossStageBuff : Widget
{
    public required Label TextStageBuff { get; init; }

    public void Show(string stageBuffTitle)
    {
        TextStageBuff.Text = stageBuffTitle;
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
