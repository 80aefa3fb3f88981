namespace Velmora.Tools.Gallery;

using Velmora.Engine;

/// <summary>What many samples do.</summary>
internal static class SampleParts
{
    public static void Hide(params ReadOnlySpan<Component> parts)
    {
        foreach (var part in parts)
        {
            part.SceneObject.SetActive(false);
        }
    }

    public static void Hide(params ReadOnlySpan<SceneObject> parts)
    {
        foreach (var part in parts)
        {
            part.SetActive(false);
        }
    }
}
