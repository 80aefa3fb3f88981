/*
 * Runs the actions meant for development networks against a prepared world and reads the outcome
 * from the returned one. World holds one avatar and 100 gold at GoldCurrencyState.Address, from
 * which the faucet pays. Run leaves its input world as it was, so the tests share World and each
 * starts from the same balances. One further test sends the actions through the two loaders and
 * compares which of them accept which action.
 */
namespace Velmora.Tests.Operation;

using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Exceptions;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>What only networks for building and testing allow.</summary>
public class DeveloperTests
{
    private static readonly IWorld World = GameWorld.New().WithAvatar(1).Mint(GoldCurrencyState.Address, GameWorld.Gold * 100);

    [Fact]
    public void Only_the_loader_of_developers_knows_their_actions()
    {
        // DailyReward must stay last: both loaders know it, and the check of refusals below leaves
        // out just the last entry.
        ActionBase[] actions =
        [
            (ActionBase)FaucetFactory.CreateFaucetCurrency(GameWorld.Player(1), 1, 2),
            (ActionBase)FaucetFactory.CreateFaucetRune(GameWorld.Avatar(1), [new(30001, 5), new(10001, 7), new(10001, 6)]),
            new ClearStage { AvatarAddress = GameWorld.Avatar(1), TargetStage = 3 },
            new UnlockCraftAction { AvatarAddress = GameWorld.Avatar(1), ActionType = new("item_enhancement14") },
            new UnlockRecipe { AvatarAddress = GameWorld.Avatar(1), TargetStage = 3 },
            new DailyReward(),
        ];
        // Comparing the plain values before and after loading shows that no field gets lost,
        // including rune entries that are unsorted and name 10001 twice.
        Assert.All(actions, action => Assert.Equal(action.PlainValue, ((ActionBase)new QMDevActionLoader().LoadAction(0, action.PlainValue)).PlainValue));
        Assert.All(actions[..^1], action => Assert.ThrowsAny<Exception>(() => new QMActionLoader().LoadAction(0, action.PlainValue)));
    }

    [Fact]
    public void Faucets_give_money_and_runes()
    {
        var player = GameWorld.Player(3);
        var rich = World.Run(new FaucetCurrency { AgentAddress = player, FaucetQmz = 30, FaucetCrystal = 5 }, GameWorld.Player(2));
        // Gold is moved, so the source falls from 100 to 70. Crystal needs no such stock, as none
        // was minted beforehand.
        Assert.Equal(
            (GameWorld.Gold * 30, GameWorld.Gold * 70, Currencies.Crystal * 5),
            (rich.GetBalance(player, GameWorld.Gold), rich.GetBalance(GoldCurrencyState.Address, GameWorld.Gold), rich.GetBalance(player, Currencies.Crystal)));
        // This runs on World, not on rich, so 100 gold is there and 101 is one too many.
        Assert.Throws<InsufficientBalanceException>(() => World.Run(new FaucetCurrency { AgentAddress = player, FaucetQmz = 101 }, player));

        var rune = World.GetSheet<RuneSheet>().OrderedList![0];
        // Two entries for the same rune add up, 2 + 3 = 5, and are counted in raw units.
        var blessed = World.Run(new FaucetRune { AvatarAddress = GameWorld.Avatar(1), FaucetRuneInfos = [new(rune.Id, 2), new(rune.Id, 3)] }, player);
        Assert.Equal(5, blessed.GetBalance(GameWorld.Avatar(1), RuneHelper.ToCurrency(rune)).RawValue);
        Assert.ThrowsAny<Exception>(() => World.Run(new FaucetRune { FaucetRuneInfos = [new(-1, 1)] }, player));
    }

    [Theory]
    [InlineData("combination_equipment17", 3)]
    [InlineData("combination_consumable9", 6)]
    [InlineData("item_enhancement14", 9)]
    [InlineData("hack_and_slash22", 0)]
    public void Stages_are_cleared_as_far_as_a_craft_needs(string craft, int stage)
    {
        var unlock = new UnlockCraftAction { AvatarAddress = GameWorld.Avatar(1), ActionType = new(craft) };
        // Stage 0 marks a craft that the action does not accept.
        if (stage == 0)
        {
            Assert.Equal($"{craft} is not valid action", Assert.Throws<InvalidActionFieldException>(() => World.Run(unlock, GameWorld.Player(1))).Message);
            return;
        }

        var worlds = World.Run(unlock, GameWorld.Player(1)).GetAvatarState(GameWorld.Avatar(1))!.worldInformation;
        Assert.True(worlds.IsStageCleared(stage));
        // The next stage must stay closed, or a craft would open more of the game than it needs.
        Assert.False(worlds.IsStageCleared(stage + 1));
        // The avatar belongs to player 1, so its state cannot be loaded for player 2.
        Assert.Throws<FailedLoadStateException>(() => World.Run(unlock, GameWorld.Player(2)));
    }

    [Fact]
    public void Recipes_are_opened_up_to_a_number()
    {
        IValue? Open(int count) => World.Run(new UnlockRecipe { AvatarAddress = GameWorld.Avatar(1), TargetStage = count }, GameWorld.Player(1))
            .GetLegacyState(GameWorld.Avatar(1).Derive("recipe_ids"));
        Assert.Equal(new List((Text)"1", (Text)"2"), Open(2));
        // A negative count stores an empty list and is not refused.
        Assert.Equal(List.Empty, Open(-1));
    }
}
