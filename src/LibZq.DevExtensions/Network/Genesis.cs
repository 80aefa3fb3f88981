/*
 * Builds the first block of a local chain from the house's keys and the game's tables. The Node
 * key is the single validator and also mines the block, while the Operator key signs it, and its
 * address becomes admin, minter of the gold currency and asset minter. Three actions go in with
 * the block: stocks for the Patron and for the swap pool, then a pledge that ties the Guest to the
 * Patron. LocalChain.Open takes the finished block and registers its hash.
 */
namespace Velmora.Network;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Velmora.Action;
using Velmora.GameData;
using Velmora.Helper;
using Velmora.Model.State;

/// <summary>The first block of a local network.</summary>
public static class Genesis
{
    /// <summary>Ten whole guild coins of its own: with less a validator is jailed at once, and nobody is left to make blocks.</summary>
    private static readonly BigInteger ValidatorPower = BigInteger.Pow(10, 19);

    /// <summary>
    /// The keys must hold Node, Operator, Patron and Guest, since the lookup throws for a missing
    /// role; Arena and GuildOwner are not read.
    /// </summary>
    public static Block Propose(RoleKeys keys, IReadOnlyDictionary<string, string> tables)
    {
        var operatorAddress = keys[Role.Operator].Address;
        return BlockHelper.ProposeGenesisBlock(
            new ValidatorSet([new(keys[Role.Node].PublicKey, ValidatorPower)]),
            tables.ToImmutableDictionary(),
            GoldDistribution.LoadInDescendingEndBlockOrder(GameDataFolder.Find().ReadResource("GoldDistribution.csv")),
            adminState: new AdminState(operatorAddress, long.MaxValue),
            minerPrivateKey: keys[Role.Node],
            signerPrivateKey: keys[Role.Operator],
            goldCurrency: Currency.Legacy("QMZ", 2, operatorAddress),
            assetMinters: [operatorAddress],
            actionBases:
            [
                new PrepareRewardAssets(keys[Role.Patron].Address, [Currencies.Zida * 1_000_000]),
                new PrepareRewardAssets(Addresses.SwapPool, [Currencies.Crystal * 1_000_000_000]),
                new CreatePledge
                {
                    PatronAddress = keys[Role.Patron].Address,
                    Zida = 1,
                    AgentAddresses = [(keys[Role.Guest].Address, keys[Role.Guest].Address.GetPledgeAddress())],
                },
            ]);
    }
}
