namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CollectionResultScreen
{
    [Template("UI/Prefabs/UI_CollectionResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_CollectionResultScreen", "place/nook", page =>
    {
        page.Add("Night", At.Fill(), new Image { Colour = new(0.1f, 0.05f, 0.16f, 0.82f) });
        page.Image(At.Center(860, 860, 0, 60), "ui/rays/won").SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        page.Fireflies();
        Theatre.Title(page, "UI_COLLECTION_FULL");
        var album = page.Image(At.Center(210, 210, 0, 54), "icon/album");
        var name = page.Label(At.Bottom(196, 620, 50), Look.Place.At(36));
        var gifts = page.Row(At.Bottom(132, 620, 54), 20);
        var count = page.Row(At.Bottom(98, 200, 28), 5);
        return new CollectionResultScreen
        {
            CollectionText = name,
            CloseButton = page.GoOn(),
            Album = album,
            Limelight = page.Limelight(At.Center(210, 210, 0, 54)),
            CollectionCountText = count.Label(At.Size(60, 28), Look.Amount.To(Align.MiddleRight)),
            CollectionCountMaxText = count.Label(At.Size(70, 28), Look.Amount.To(Align.MiddleLeft)),
            CollectionEffectStats = [.. Enumerable.Range(0, CollectionPieces.MostStats).Select(_ => Gift(gifts))],
        };
    });

    private static CollectionEffectStat Gift(Box row)
    {
        var root = row.Add("Gift", At.Size(190, 50));
        return new(root.SceneObject, root.Label(At.Fill(), Look.Heal.At(38)));
    }
}
