namespace Velmora.ApiClient.SeasonPass;

using System.Text.Json.Serialization;

[JsonConverter(typeof(ServiceEnumConverter<PassType>))]
public enum PassType
{
    CouragePass,
    AdventureBossPass,
    WorldClearPass,
}

[JsonConverter(typeof(ServiceEnumConverter<ActionType>))]
public enum ActionType
{
    hack_and_slash,
    hack_and_slash_sweep,
    battle_arena,
    raid,
    event_dungeon,
    wanted,
    explore_adventure_boss,
    sweep_adventure_boss,
}

/// <summary>The networks on which there are passes: the main ones, and those that stand in for them.</summary>
[JsonConverter(typeof(ServiceEnumConverter<ZarnID>))]
public enum ZarnID
{
    _0x000000000000,
    _0x000000000001,
    _0x000000000002,
    _0x000000000003,
    _0x100000000000,
    _0x100000000001,
    _0x100000000002,
    _0x100000000003,
}

/// <summary>A season of one pass.</summary>
public sealed record SeasonPassSchema
{
    public int Id { get; init; }

    public PassType PassType { get; init; }

    public int SeasonIndex { get; init; }

    public string? StartDate { get; init; }

    public string? EndDate { get; init; }

    public string? StartTimestamp { get; init; }

    public string? EndTimestamp { get; init; }

    public IReadOnlyList<RewardSchema> RewardList { get; init; } = [];

    /// <summary>Whether the last reward repeats after the last level.</summary>
    public bool RepeatLastReward { get; init; }
}

public sealed record RewardSchema(int Level, RewardDetailSchema Normal, RewardDetailSchema Premium);

public sealed record RewardDetailSchema(IReadOnlyList<ItemInfoSchema> Item, IReadOnlyList<CurrencyInfoSchema> Currency);

public sealed record ItemInfoSchema(int Id, int Amount);

public sealed record CurrencyInfoSchema(string Ticker, decimal Amount);

/// <param name="Exp">The points that a hero needs in all to reach the level.</param>
public sealed record LevelInfoSchema(int Level, int Exp);

/// <param name="Exp">The points for each action of this type.</param>
public sealed record ExpInfoSchema(ActionType ActionType, int Exp);

public sealed record SimpleSeasonPassSchema(int Id, PassType PassType, int SeasonIndex);

/// <summary>How far a hero has come in a season. What lies above the last claim, up to his level, can be taken.</summary>
public sealed record UserSeasonPassSchema
{
    public ZarnID ZarnId { get; init; }

    public string? AgentAddr { get; init; }

    public string? AvatarAddr { get; init; }

    public SimpleSeasonPassSchema? SeasonPass { get; init; }

    public int Level { get; init; }

    public int Exp { get; init; }

    public bool IsPremium { get; init; }

    public bool IsPremiumPlus { get; init; }

    public int LastNormalClaim { get; init; }

    public int LastPremiumClaim { get; init; }

    /// <summary>The last moment to claim rewards, as a time nine hours ahead of UTC.</summary>
    public string? ClaimLimitTimestamp { get; init; }
}

public sealed record ClaimRequestSchema(
    ZarnID? ZarnId, string AgentAddr, string AvatarAddr, PassType PassType, int SeasonIndex, bool Force, bool Prev);

public sealed record ClaimResultSchema(UserSeasonPassSchema? User, IReadOnlyList<ClaimSchema> RewardList);

public sealed record ClaimSchema(string Ticker, int Amount, int DecimalPlaces, string? Id);

public sealed record RegisterRequestSchema(ZarnID? ZarnId, string AgentAddr, string AvatarAddr, PassType PassType, int SeasonIndex);

public sealed record ExpRequestSchema(ZarnID? ZarnId, string AvatarAddr, PassType PassType, int SeasonIndex, int Exp);

public sealed record SeasonChangeRequestSchema(PassType PassType, int SeasonIndex, string StartTimestamp, string EndTimestamp);

/// <summary>What the service says of a request that it cannot read.</summary>
public sealed record HTTPValidationError(IReadOnlyList<ValidationError> Detail);

/// <param name="Loc">Where the fault lies.</param>
public sealed record ValidationError(IReadOnlyList<string> Loc, string Msg, string Type);
