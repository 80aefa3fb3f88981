namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Shows the effects of a floor on its fighters, below the count of waves.</summary>
public sealed partial class AdventureBossStageBuff : Widget
{
    public required RectTransform Board { get; init; }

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
