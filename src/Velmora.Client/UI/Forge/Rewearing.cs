namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;

/// <summary>What comes back from the forge is put on again, wherever nothing better is worn by now.</summary>
internal static class Rewearing
{
    public static bool IsWorthIt(Equipment piece) => PlacesFor(piece).Any();

    /// <param name="piece">What has come back.</param>
    /// <param name="takesPlaces">Whether it may replace a piece that is less good; else it only fills places that are free.</param>
    public static void PutOn(Equipment piece, bool takesPlaces = true)
    {
        var hero = States.Instance.CurrentAvatarState!;
        foreach (var (outfit, leaves) in PlacesFor(piece).Where(place => takesPlaces || place.Leaves == default).ToArray())
        {
            outfit.Equipments.Remove(leaves);
            outfit.Equipments.Add(piece.ItemId);
            KeptOutfit.Keep(hero.Address, outfit.BattleType);
        }

        Widget.Find<LobbyMenu>().DressHero();
    }

    /// <summary>The outfits that the piece would improve, each with the piece that it replaces.</summary>
    private static IEnumerable<(ItemSlotState Outfit, Guid Leaves)> PlacesFor(Equipment piece)
    {
        var states = States.Instance;
        var now = Game.Instance.Agent.BlockIndex;
        if (states is not { CurrentAvatarState: { } hero, GameConfigState: { } config } || !piece.IsUsableItem()
            || !hero.Inventory.Items.Any(
                entry => !entry.Locked && entry.ItemBase is Equipment held && held.ItemId == piece.ItemId
                    && held.RequiredBlockIndex <= now))
        {
            yield break;
        }

        var places = UnlockHelper.GetAvailableEquipmentSlots(hero.Level, config)
            .FirstOrDefault(slot => slot.Type == piece.ItemSubType).Count;
        foreach (var outfit in states.CurrentItemSlotStates.Values.Where(
            outfit => outfit.BattleType == BattleType.Adventure || outfit.Equipments.Count > 0))
        {
            var rivals = hero.Inventory.Equipments.Where(
                item => item.ItemSubType == piece.ItemSubType && outfit.Equipments.Contains(item.ItemId))
                .OrderBy(CPHelper.GetCP)
                .ToArray();
            if (places > 0
                && rivals.All(item => item.ItemId != piece.ItemId)
                && (rivals.Length < places || piece.IsBetterThan(rivals[0])))
            {
                yield return (outfit, rivals.Length < places ? Guid.Empty : rivals[0].ItemId);
            }
        }
    }
}
