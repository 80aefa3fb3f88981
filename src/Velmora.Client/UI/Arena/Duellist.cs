namespace Velmora.UI;

using System.Text.RegularExpressions;
using Libzarn.Crypto;
using Velmora.ApiClient.Arena;
using Velmora.Art;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Character;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.StartUp;
using Velmora.State;

/// <summary>Somebody who fights in the arena, as he looks there.</summary>
internal sealed partial record Duellist(string Name, int Level, int PortraitId, HeroLook Look)
{
    /// <summary>The player's hero.</summary>
    public static Duellist Own()
    {
        var avatar = States.Instance.CurrentAvatarState!;
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Arena);
        return new(
            avatar.NameWithHash, avatar.Level, Portraits.GetPortraitId(equipments, costumes),
            CharacterAppearance.LookOf(avatar, equipments, costumes));
    }

    /// <summary>An opponent as the arena's service describes him: it knows only his armour.</summary>
    public static Duellist Of(AvailableOpponentResponse opponent) =>
        new(NameOf(opponent), opponent.Level, opponent.PortraitId, new HeroLook { Armour = opponent.PortraitId });

    /// <summary>The opponent's name, with any markup in it made harmless.</summary>
    public static string NameOf(AvailableOpponentResponse opponent) => Markup.Escape(Marks.Replace(opponent.NameWithHash, string.Empty));

    /// <summary>Reads the opponent's whole look from the chain.</summary>
    public async Task<Duellist> ReadLookAsync(Address avatarAddress) =>
        this with { Look = await ReadLookAsync(avatarAddress, BattleType.Arena) };

    /// <summary>Reads from the chain how a hero is dressed for a kind of fight.</summary>
    public static async Task<HeroLook> ReadLookAsync(Address avatarAddress, BattleType type)
    {
        var agent = Game.Instance.Agent;
        var root = agent.BlockTipStateRootHash;
        var (hero, equipments, costumes) = await Workers.Run(() =>
        {
            var avatar = agent.GetAvatarState(root, avatarAddress);
            var worn = Worn(type) ?? Worn(BattleType.Arena) ?? new(type);
            return (avatar, avatar.GetNonFungibleItems<Equipment>(worn.Equipments), avatar.GetNonFungibleItems<Costume>(worn.Costumes));

            // Nothing, when the hero has not dressed for such fights.
            ItemSlotState? Worn(BattleType fights) =>
                agent.TryGetItemSlotState(root, avatarAddress, fights, out var slots) && slots.Equipments.Count + slots.Costumes.Count > 0
                    ? slots
                    : null;
        });
        await Qel.AskFor(avatarAddress);
        return CharacterAppearance.LookOf(hero, equipments, costumes);
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Marks { get; }
}
