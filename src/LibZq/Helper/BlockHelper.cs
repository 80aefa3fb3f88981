namespace Velmora.Helper;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Blockchain;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Libzarn.Types.Tx;
using Velmora.Action;
using Velmora.Model.State;
using Velmora.TableData;

public static class BlockHelper
{
    /// <summary>The first block of a new world. Its only transaction writes what the world begins with.</summary>
    public static Block ProposeGenesisBlock(
        ValidatorSet validatorSet,
        IImmutableDictionary<string, string> tableSheets,
        IEnumerable<GoldDistribution> goldDistributions,
        AdminState? adminState = null,
        AuthorizedMinersState? authorizedMinersState = null,
        IEnumerable<string>? credits = null,
        PrivateKey? minerPrivateKey = null,
        PrivateKey? signerPrivateKey = null,
        DateTimeOffset? timestamp = null,
        IEnumerable<ActionBase>? actionBases = null,
        Currency? goldCurrency = null,
        IImmutableSet<Address>? assetMinters = null,
        long initialSupply = GoldCurrencyState.DEFAULT_INITIAL_SUPPLY)
    {
        if (!tableSheets.TryGetValue(nameof(GameConfigSheet), out var gameConfig))
        {
            throw new KeyNotFoundException(nameof(GameConfigSheet));
        }

        var redeemCodes = new RedeemCodeListSheet();
        redeemCodes.Set(tableSheets[nameof(RedeemCodeListSheet)]);
        minerPrivateKey ??= new PrivateKey();
        signerPrivateKey ??= new PrivateKey();
        var initialize = new InitializeStates(
            validatorSet,
            new RankingState0(),
            new ShopState(),
            tableSheets,
            new GameConfigState(gameConfig),
            new RedeemCodeState(redeemCodes),
            new GoldCurrencyState(goldCurrency ?? Currency.Legacy("QMZ", 2, minerPrivateKey.Address), initialSupply),
            goldDistributions,
            adminState,
            authorizedMinersState,
            credits is null ? null : new CreditsState(credits),
            assetMinters);
        IEnumerable<IAction> actions = [initialize, .. actionBases ?? []];
        return BlockChain.ProposeGenesisBlock(
            minerPrivateKey,
            transactions: [Transaction.Create(0, signerPrivateKey, null, actions.ToPlainValues())],
            timestamp: timestamp);
    }
}
