/*
 * Finds by reflection all concrete subclasses of PlayerAction and has a stranger send each one in
 * the name of an avatar that is not his. An action added to the assembly is therefore tested
 * without a change here, unless it is refused for another reason while its fields are empty; then
 * it needs an entry in Prepared.
 */
namespace Velmora.Tests.Action;

using System.Reflection;
using Libzarn.Action;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Model.Item;
using Velmora.Model.Stake;

/// <summary>Every move names the character that makes it. Nobody but its owner may.</summary>
public class OwnershipTests
{
    private const int Stranger = 102;

    /// <summary>
    /// Compared without regard to case, so they match properties and fields alike.
    /// </summary>
    private static readonly string[] Names = ["avatarAddress", "myAvatarAddress", "buyerAvatarAddress", "sellerAvatarAddress"];
    private static readonly string[] Refusals =
    [
        "FailedLoadStateException", "InvalidAddressException", "InvalidActionFieldException", "UnsupportedStateException",
        "ActionObsoletedException",
    ];

    /// <summary>Moves that are refused to everybody when nothing is filled in.</summary>
    private static readonly IAction[] Prepared =
    [
        new BattleArena { Ticket = 1 },
        new EventDungeonBattleSweep { PlayCount = 1 },
        new ExploreAdventureBoss { Season = 1 },
        new Grinding { EquipmentIds = [default] },
        new HackAndSlash { WorldId = 1, StageId = 1 },
        new Sell { Price = GameWorld.Gold * 1 },
        new Synthesize { MaterialItemSubTypeId = (int)ItemSubType.Aura },
        new UnlockCombinationSlot { SlotIndex = 5 },
        new UnlockEquipmentRecipe { RecipeIds = [2] },
        new UnlockWorld { WorldIds = [2] },
        new Wanted { Season = 1, Bounty = GameWorld.Gold * 30 },
    ];

    /// <summary>
    /// Sorted by full name because reflection promises no order.
    /// </summary>
    public static TheoryData<Type> Moves => [.. typeof(PlayerAction).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(PlayerAction)) && !type.IsAbstract)
        .OrderBy(type => type.FullName, StringComparer.Ordinal)];

    [Theory]
    [MemberData(nameof(Moves))]
    public void A_stranger_moves_nobody(Type move)
    {
        // The stranger gets an avatar and Gold of his own, so that a lack of these is not what
        // stops him.
        var game = new Game(clearedStage: 3);
        game.World = game.World.WithAvatar(Stranger).WithGold(Stranger, 100).WithGold(101, 100);
        game.Give(Currencies.GuildGold * 50, StakeState.DeriveAddress(game.Player));
        game.Do(new Wanted { AvatarAddress = game.Avatar, Season = 1, Bounty = GameWorld.Gold * 30 });

        // Prepared instances are shared, so the loop below overwrites their avatar each time.
        var action = Prepared.FirstOrDefault(action => action.GetType() == move) ?? (IAction)Activator.CreateInstance(move)!;
        var members = move.GetMembers().Where(member => Names.Contains(member.Name, StringComparer.OrdinalIgnoreCase)).ToArray();
        // An action whose avatar goes by a name not listed in Names fails here instead of passing
        // unchecked.
        Assert.NotEmpty(members);
        // A member is either a property or a field; the cast that does not fit gives null and its
        // call is skipped.
        foreach (var member in members)
        {
            (member as PropertyInfo)?.SetValue(action, game.Avatar);
            (member as FieldInfo)?.SetValue(action, game.Avatar);
        }

        var refusal = game.RefusalOf(action, GameWorld.Player(Stranger));
        // An action that goes through yields "accepted", which matches no prefix, so the test
        // fails and shows that text.
        Assert.True(Refusals.Any(refusal.StartsWith), refusal);
    }
}
