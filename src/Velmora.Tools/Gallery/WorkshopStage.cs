namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

internal static class WorkshopStage
{
    public static void Hide(params ReadOnlySpan<Component> parts)
    {
        foreach (var part in parts)
        {
            part.SceneObject.SetActive(false);
        }
    }
}
