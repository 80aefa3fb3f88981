namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Stat;

public sealed partial class StatsBonusPopup
{
    private const float Album = 388, Runes = 226;

    private static readonly (StatType Stat, string Icon)[] Stats =
        [
            (StatType.HP, "heart"), (StatType.ATK, "strike"), (StatType.DEF, "guard"), (StatType.HIT, "aim"),
            (StatType.SPD, "speed"), (StatType.CRI, "fury"),
        ];

    [Template("UI/Prefabs/UI_StatsBonusPopup")]
    private static SceneObject Create() => Kit.Popup("UI_StatsBonusPopup", 690, 440, box =>
    {
        box.Banner("UI_STATS_BONUS_TITLE", width: 290);
        var album = Half(box, At.DownLeft(30, Album, 46, 30), "UI_COLLECTION");
        var runes = Half(box, At.DownRight(30, Runes, 46, 30), "UI_RUNES");
        runes.Image(At.Top(54, 92, 92), "icon/rune");
        var toAlbum = album.TextButton(At.Bottom(16, 220, 54), "UI_TO_COLLECTION", Dye.Heather);
        var toRunes = runes.TextButton(At.Bottom(16, 194, 54), "UI_TO_RUNES", Dye.Heather);
        toAlbum.Lock(CollectionStage);
        toRunes.Lock(RuneStage);
        return new StatsBonusPopup
        {
            CollectionEffect = Effect(album),
            GoToCollectionButton = toAlbum,
            RuneBonus = new(runes.Label(At.Across(150, 50), Look.Place.At(40)), runes.Label(At.Across(204, 36), Look.Heal.At(27))),
            GoToRuneButton = toRunes,
        };
    });

    private static Box Half(Box box, At at, string key)
    {
        var half = box.Surface(at, "ui/veil");
        half.Heading(At.Across(14, 26, 20, 20), key);
        return half;
    }

    private static CollectionEffect Effect(Box album)
    {
        var content = album.Add("Content", At.Fill(0, 46, 0, 78));
        var count = content.Label(At.TopLeft(88, 2, 100, 50), Look.Place.At(40).To(Align.MiddleRight));
        var most = content.Label(At.TopLeft(196, 14, 90, 34), Look.Value.At(21));
        var stats = content.Grid(At.Fill(20, 62, 4, 0), 170, 56);
        stats.SceneObject.Get<GridGroup>()!.Spacing = new(22, 4);
        var empty = album.Nothing(At.Center(280, 160, 0, 6), "icon/album", "UI_COLLECTION_FIRST").Whole;
        empty.SetActive(false);
        return content.With(new CollectionEffect
        {
            ActiveCount = count,
            MaxCount = most,
            Content = content.SceneObject,
            Empty = empty,
            StatViews = [.. Stats.Select(stat => stats.Stat(At.Size(170, 56), "icon/" + stat.Icon, stat.Stat.GetAcronym()))],
        });
    }
}
