namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Consensus;
using Tagvex.Types;
using Velmora.Model.Guild;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Module.ValidatorDelegation;
using Velmora.ValidatorDelegation;

public interface IInitializeStatesV1
{
    Dictionary Ranking { get; }

    Dictionary Shop { get; }

    IImmutableDictionary<string, string> TableSheets { get; }

    Dictionary GameConfig { get; }

    Dictionary RedeemCode { get; }

    Dictionary? AdminAddressState { get; }

    Dictionary GoldCurrency { get; }

    List GoldDistributions { get; }

    Dictionary? AuthorizedMiners { get; }

    Dictionary? Credits { get; }
}

/// <summary>Writes what a new world begins with. It works in the genesis block only.</summary>
[ActionType("initialize_states")]
public class InitializeStates : GameAction, IInitializeStatesV1
{
    public InitializeStates()
    {
    }

    public InitializeStates(
        ValidatorSet validatorSet,
        RankingState0 rankingState,
        ShopState shopState,
        IImmutableDictionary<string, string> tableSheets,
        GameConfigState gameConfigState,
        RedeemCodeState redeemCodeState,
        GoldCurrencyState goldCurrencyState,
        IEnumerable<GoldDistribution> goldDistributions,
        AdminState? adminAddressState = null,
        AuthorizedMinersState? authorizedMinersState = null,
        CreditsState? creditsState = null,
        IImmutableSet<Address>? assetMinters = null)
    {
        ValidatorSet = validatorSet.Encoded;
        Ranking = (Dictionary)rankingState.Serialize();
        Shop = (Dictionary)shopState.Serialize();
        TableSheets = tableSheets;
        GameConfig = (Dictionary)gameConfigState.Serialize();
        RedeemCode = (Dictionary)redeemCodeState.Serialize();
        GoldCurrency = (Dictionary)goldCurrencyState.Serialize();
        GoldDistributions = new List(goldDistributions.Select(distribution => distribution.Serialize()));
        AdminAddressState = (Dictionary?)adminAddressState?.Serialize();
        AuthorizedMiners = (Dictionary?)authorizedMinersState?.Serialize();
        Credits = (Dictionary?)creditsState?.Serialize();
        AssetMinters = assetMinters;
    }

    public IValue ValidatorSet { get; private set; } = Null.Value;

    public Dictionary Ranking { get; private set; } = Dictionary.Empty;

    public Dictionary Shop { get; private set; } = Dictionary.Empty;

    public IImmutableDictionary<string, string> TableSheets { get; private set; } = ImmutableDictionary<string, string>.Empty;

    public Dictionary GameConfig { get; private set; } = Dictionary.Empty;

    public Dictionary RedeemCode { get; private set; } = Dictionary.Empty;

    public Dictionary GoldCurrency { get; private set; } = Dictionary.Empty;

    public List GoldDistributions { get; private set; } = List.Empty;

    public Dictionary? AdminAddressState { get; private set; }

    public Dictionary? AuthorizedMiners { get; private set; }

    public Dictionary? Credits { get; private set; }

    public IImmutableSet<Address>? AssetMinters { get; private set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("validator_set", ValidatorSet),
        ("ranking_state", Ranking),
        ("shop_state", Shop),
        ("table_sheets", new Dictionary(
            TableSheets.Select(sheet => KeyValuePair.Create((IKey)(Text)sheet.Key, (IValue)(Text)sheet.Value)))),
        ("game_config_state", GameConfig),
        ("redeem_code_state", RedeemCode),
        ("gold_currency_state", GoldCurrency),
        ("gold_distributions", GoldDistributions),
        ("admin_address_state", AdminAddressState),
        ("authorized_miners_state", AuthorizedMiners),
        ("credits_state", Credits),
        ("asset_minters", AssetMinters is null ? null : SerializeMinters(AssetMinters)));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        var ranking = new RankingState0(Ranking);
        if (context.BlockIndex != 0)
        {
            return world;
        }

        foreach (var (name, csv) in TableSheets)
        {
            world = world.SetLegacyState(Addresses.GetSheetAddress(name), (Text)csv);
        }

        foreach (var address in ranking.RankingMap.Keys)
        {
            world = world.SetLegacyState(address, new RankingMapState(address).Serialize());
        }

        var weeklyArena = new WeeklyArenaState(0);
        world = world
            .SetLegacyState(weeklyArena.Address, weeklyArena.Serialize())
            .SetLegacyState(RankingState0.ChainAddress, Ranking)
            .SetLegacyState(ShopState.ChainAddress, Shop)
            .SetLegacyState(GameConfigState.ChainAddress, GameConfig)
            .SetLegacyState(RedeemCodeState.ChainAddress, RedeemCode)
            .SetLegacyState(GoldCurrencyState.ChainAddress, GoldCurrency)
            .SetLegacyState(Addresses.GoldDistribution, GoldDistributions)
            .SetDelegationMigrationHeight(0);
        world = AdminAddressState is null ? world : world.SetLegacyState(AdminState.ChainAddress, AdminAddressState);
        world = AuthorizedMiners is null ? world : world.SetLegacyState(AuthorizedMinersState.ChainAddress, AuthorizedMiners);
        world = Credits is null ? world : world.SetLegacyState(CreditsState.ChainAddress, Credits);

        var goldCurrency = new GoldCurrencyState(GoldCurrency);
        if (goldCurrency.InitialSupply > 0)
        {
            world = world.MintAsset(context, GoldCurrencyState.ChainAddress, goldCurrency.Currency * goldCurrency.InitialSupply);
        }

        world = AssetMinters is null ? world : world.SetLegacyState(Addresses.AssetMinters, SerializeMinters(AssetMinters));
        return new ValidatorSet(ValidatorSet).Validators.Aggregate(world, (current, validator) => Promote(context, current, validator));
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        ValidatorSet = plainValue["validator_set"];
        Ranking = (Dictionary)plainValue["ranking_state"];
        Shop = (Dictionary)plainValue["shop_state"];
        TableSheets = ((Dictionary)plainValue["table_sheets"])
            .ToImmutableDictionary(sheet => ((Text)sheet.Key).Value, sheet => ((Text)sheet.Value).Value);
        GameConfig = (Dictionary)plainValue["game_config_state"];
        RedeemCode = (Dictionary)plainValue["redeem_code_state"];
        GoldCurrency = (Dictionary)plainValue["gold_currency_state"];
        GoldDistributions = (List)plainValue["gold_distributions"];
        AdminAddressState = (Dictionary?)plainValue.GetValueOrDefault("admin_address_state");
        AuthorizedMiners = (Dictionary?)plainValue.GetValueOrDefault("authorized_miners_state");
        Credits = (Dictionary?)plainValue.GetValueOrDefault("credits_state");
        AssetMinters = ((List?)plainValue.GetValueOrDefault("asset_minters"))?.Select(minter => minter.ToAddress()).ToImmutableHashSet();
    }

    /// <summary>A set has no order of its own, and what is hashed needs one.</summary>
    private static List SerializeMinters(IEnumerable<Address> minters) => new(minters.Order().Select(minter => minter.Serialize()));

    /// <summary>Gives a first validator its stake, and binds it on the side of the validators and on that of the guilds.</summary>
    private static IWorld Promote(IActionContext context, IWorld world, Validator validator)
    {
        var operatorAddress = validator.OperatorAddress;
        var stake = Libzarn.Types.Assets.FungibleAssetValue.FromRawValue(Currencies.GuildGold, validator.Power);
        var validators = new ValidatorRepository(
            world.MintAsset(context, StakeState.DeriveAddress(operatorAddress), stake), context);
        var delegatee = validators.CreateDelegatee(validator.PublicKey, ValidatorDelegatee.DefaultCommissionPercentage);
        delegatee.Bond(validators.GetDelegator(operatorAddress), stake, context.BlockIndex);

        var guilds = new GuildRepository(validators);
        guilds.CreateDelegatee(operatorAddress);
        guilds.GetDelegator(operatorAddress).Delegate(guilds.GetDelegatee(operatorAddress), stake, context.BlockIndex);
        return guilds.World;
    }
}
