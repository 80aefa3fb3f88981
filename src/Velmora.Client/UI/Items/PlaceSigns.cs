namespace Velmora.UI;

using Velmora.Engine;
using static Velmora.UI.ShortcutHelper;

/// <summary>Signs to the places where something can be had.</summary>
public static class PlaceSigns
{
    /// <summary>Has room for the name of a stage.</summary>
    public static SignButton PlaceSign(this Box box, At at)
    {
        var sign = box.SignButton(at, "icon/battle", size: 50);
        sign.Label.Rect.SizeDelta = new(0, 44);
        sign.Label.Alignment = Align.TopCenter;
        sign.Label.Size = 13;
        sign.Label.Wraps = true;
        return sign;
    }

    public static void Show(this SignButton sign, AcquisitionPlace place)
    {
        var isOpen = CheckConditionOfShortcut(place.Type, place.StageId);
        sign.Icon.Sprite = Assets.Load<Sprite>(IconOf(place.Type));
        sign.Label.Text = place.GuideText;
        sign.Opens = isOpen ? null : string.Empty;
        sign.Button.SetAction(isOpen ? place.OnClick : RequiredStageOf(place.Type) is { } stage ? () => StageLocks.Tell(stage) : null);
    }

    private static string IconOf(PlaceType type) => type switch
    {
        PlaceType.Stage => "icon/battle",
        PlaceType.Craft => "icon/workshop",
        PlaceType.PCShop => "icon/coin",
        PlaceType.Arena => "icon/arena",
        PlaceType.Quest => "icon/quests",
        PlaceType.Staking => "icon/acorn",
        PlaceType.EventDungeonStage or PlaceType.EventDungeon => "icon/pass",
        PlaceType.Summon => "icon/summon",
        PlaceType.AdventureBoss => "icon/horn",
        PlaceType.WorldBoss => "icon/boss",
        PlaceType.Grinding => "icon/mill",
        PlaceType.Upgrade => "icon/temper",
        PlaceType.Collection => "icon/album",
        PlaceType.PatrolReward => "icon/lantern",
        PlaceType.SeasonPass => "contest/courage",
        PlaceType.InfiniteTower => "icon/door",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };
}
