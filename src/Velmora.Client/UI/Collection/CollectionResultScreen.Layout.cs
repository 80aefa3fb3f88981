namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CollectionResultScreen
{
    [Template("UI/Prefabs/UI_CollectionResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_CollectionResultScreen", "place/nook", page =>
    {
        page.Add("Night", At.Fill(), new Image { Colour = new(0.1f, 0.05f, 0.16f, 0.82f) });
        page.Image("ui/rays/won", At.Center(860, 860, 0, 60)).SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        page.Fireflies();
        page.Banner(width: 360, y: 76).Says("UI_COLLECTION_FULL");
        page.Image("icon/album", At.Center(210, 210, 0, 54));
        var name = page.Label(Look.Place.At(36), At.Bottom(196, 620, 50));
        var gifts = page.Row(At.Bottom(132, 620, 54), 20);
        var count = page.Row(At.Bottom(98, 200, 28), 6);
        return new CollectionResultScreen
        {
            collectionText = name,
            closeButton = page.TextButton("UI_OK", At.Bottom(20, 220, 62)),
            collectionCountText = count.Label(Look.Amount.To(Align.MiddleRight), At.Size(60, 28)),
            collectionCountMaxText = count.Label(Look.Amount.To(Align.MiddleLeft), At.Size(70, 28)),
            collectionEffectStats = [.. Enumerable.Range(0, CollectionPieces.MostStats).Select(_ => Gift(gifts))],
        };
    });

    private static CollectionEffectStat Gift(Box row)
    {
        var root = row.Add("Gift", At.Size(190, 50));
        return new(root.SceneObject, root.Label(Look.Heal.At(38), At.Fill()));
    }
}
