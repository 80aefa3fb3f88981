/*
 * Runs as a coroutine that carries one chest sprite from its place to the bag. It fades in and
 * hops aside while it grows, rests under a sparkle, then flies to the character view of the status
 * widget. Arrival is told through Event.OnGetItem, and the finally block destroys the box.
 */
namespace Velmora.Game.Effects;

using System.Numerics;
using Velmora.Engine;
using Velmora.UI;

/// <summary>A box that falls out of a won wave, and flies into the bag.</summary>
internal static class DropItem
{
    private const float Small = 0.6f;

    public static Co CoDrop(Vector3 place)
    {
        SpriteRenderer box = new()
        {
            Sprite = Assets.Load<Sprite>("icon/chest"), SortingLayer = "InGameVFXForeground", SortingOrder = 20,
            Colour = Colour.White with { A = 0 },
        };
        SceneObject made = new("DropItem", box);
        made.Transform.Position = place;
        made.Transform.LocalScale = new(Small, Small, 1);
        Scene.Place(made);
        try
        {
            box.Fade(1, 0.3f);
            var growth = made.Transform.Scale(Small * 1.8f, 1);
            yield return made.Transform.Jump(place + new Vector3(0.8f, 0, 0), 1, 1, 0.5f);
            var sparkle = VFXController.Create("DropItemVFX", made.Transform.Position);
            yield return Wait.Seconds(0.5);
            sparkle?.LazyStop();
            // The growth must end here, since the loop below sets the scale itself in each frame.
            growth.Kill();

            // Aims anew in each frame, since the bag moves with the camera.
            var size = made.Transform.LocalScale.X;
            // The share rises by 1.8 a second, so the flight takes about 0.56 seconds.
            for (var share = 0f; share < 1 && made.Exists; share += Clock.Delta * 1.8f)
            {
                made.Transform.Position = Vector3.Lerp(made.Transform.Position, Bag, share * share);
                // A box of size 1.08 has 0.665 at half the share and nears 0.25 at the end.
                made.Transform.LocalScale = new Vector3(1, 1, 0) * (size - ((size - 0.25f) * share));
                yield return null;
            }

            VFXController.Create("DropItemInventoryVFX", Bag);
            Event.OnGetItem.OnNext(made);
        }
        finally
        {
            made.Destroy();
        }
    }

    private static Vector3 Bag => Widget.Find<Status>().CharacterView.Transform.Position;
}
