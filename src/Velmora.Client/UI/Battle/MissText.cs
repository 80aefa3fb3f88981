namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>A blow that hit nothing.</summary>
public sealed partial class MissText : HudWidget
{
    public required CanvasGroup group { get; init; }

    /// <summary>For the hero and for his foes.</summary>
    public required IReadOnlyList<Image> images { get; init; }

    public static void Show(Vector3 place, Vector3 drift, bool isOurs)
    {
        var made = Create<MissText>(activate: true);
        for (var i = 0; i < made.images.Count; i++)
        {
            made.images[i].SceneObject.SetActive(i == (isOurs ? 0 : 1));
        }

        made.Leap(made.group, place, drift, 1);
    }
}
