namespace Velmora.Tools.Gallery;

using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Game;
using Velmora.GameData.Play;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.State;
using Velmora.UI;
using ItemTooltip = Velmora.UI.ItemTooltip;

/// <summary>What somebody really carries who has come so far, and what the game says about it.</summary>
internal static class BagPages
{
    private static readonly (string Name, Func<Inventory, MarkedTab> Tab, bool IsPressed)[] Moments =
        [
            ("bag", bag => bag.EquipmentButton, false), ("weapon", bag => bag.EquipmentButton, true),
            ("material", bag => bag.MaterialButton, true),
        ];

    public static IEnumerable<Page> All =>
        Moments.Select(moment => new Page($"live-{moment.Name}", () => Draw(moment.Tab, moment.IsPressed)));

    private static SKImage Draw(Func<Inventory, MarkedTab> tab, bool isPressed)
    {
        using var host = TestHost.Start();
        ArtCatalogue.Tell();
        SampleTables.Tell();
        Templates.Register(typeof(Game).Assembly);
        Scene.Place(new("Camera", new Camera2D()));
        SampleTables.FillIn(Game.Open().TableSheets);
        Playthrough road = new(SampleTables.All, seed: 5, crafts: true);
        road.PlayUntil(stage: 48, lastDay: 60);
        States.Instance.UpdateCurrentAvatarState(road.Avatar);
        var popup = Widget.Find<AvatarInfoPopup>();
        popup.Show();
        var bag = popup.Information.Inventory;
        bag.SetAvatarInformation(
            item => ItemTooltip.Find(item.ItemBase!.ItemType)
                .Show(item, L10nManager.Localize("UI_EQUIP"), interactable: true, bag.EquipmentButton == tab(bag) ? () => { } : null),
            _ => { }, _ => { }, [], BattleType.Adventure);
        host.Advance(1);
        host.Press(tab(bag).Tab.SceneObject);
        host.Advance(1);
        if (isPressed)
        {
            host.Press(bag.Scroll.SceneObject.GetAllInChildren<InventoryCell>()[^1].SceneObject);
            host.Advance(1);
        }

        return host.Snapshot();
    }
}
