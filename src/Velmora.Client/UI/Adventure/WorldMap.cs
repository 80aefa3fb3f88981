namespace Velmora.UI;

using Velmora.Model;

public sealed partial class WorldMap : Widget
{
    public void SetWorldInformation(WorldInformation worldInformation)
    {
    }

    public bool TryShowWorldOpenedPopup(int worldId) => worldId > 0;
}
