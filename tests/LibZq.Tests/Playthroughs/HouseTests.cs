namespace Velmora.Tests.Playthroughs;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Action.Guild;
using Velmora.Network;
using Velmora.Tests.Chains;

/// <summary>What the house of a local network does for its players, and what it lets them do.</summary>
public class HouseTests
{
    [Fact]
    public void A_young_network_trades_grants_and_lets_crystal_go_on()
    {
        var chain = new GameChain();
        var player = new ChainPlayer(chain, 1).Join();
        chain.Do(Role.Operator, new MintAssets([new(player.Address, Currencies.Garage * 2, null)], null));
        var crystals = player.Balance(Currencies.Crystal);
        var glasses = player.Count(400000);

        player.Do(new Swap(Currencies.Garage * 1, Currencies.Crystal));
        Assert.Equal(Currencies.Crystal * 100, player.Balance(Currencies.Crystal) - crystals);

        chain.Do(Role.Operator, new GrantItems([(player.Avatar, [Currencies.GetItemCurrency(400000, tradable: false) * 3])]));
        Assert.Equal(glasses + 3, player.Count(400000));

        player.Do(new TransferAsset(player.Address, GameWorld.Player(2), Currencies.Crystal * 1));
        Assert.Equal(Currencies.Crystal * 1, chain.World.GetBalance(GameWorld.Player(2), Currencies.Crystal));
    }

    /// <summary>A clock may be wrong, and the node's computer may have slept since the move came.</summary>
    [Theory]
    [InlineData(-70)]
    [InlineData(70)]
    public void A_move_waits_for_its_block_whatever_its_senders_clock_says(int hours)
    {
        var chain = new GameChain().Chain;
        var sent = chain.MakeTransaction(
            new PrivateKey(), [new ClaimReward()], GameChain.GasPrice, 4, DateTimeOffset.UtcNow.AddHours(hours));
        Assert.Contains(sent.Id, chain.GetStagedTransactionIds());
    }
}
