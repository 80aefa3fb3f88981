namespace Velmora.UI.Model;

using Velmora.ApiClient;
using Velmora.ApiClient.GraphQL;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.State;

public enum RankCategory
{
    /// <summary>Sorted by combat power.</summary>
    Ability,

    /// <summary>Sorted by the last stage that was cleared.</summary>
    Stage,

    /// <summary>Sorted by how much somebody has made.</summary>
    Crafting,

    /// <summary>This one and all that follow are sorted by everybody's strongest piece of one kind.</summary>
    EquipmentWeapon,
    EquipmentArmor,
    EquipmentBelt,
    EquipmentNecklace,
    EquipmentRing,
    EquipmentAura,
    EquipmentGrimoire,
}

/// <summary>Somebody's place; nothing for whoever has none yet.</summary>
/// <param name="Value">The number by which the ranking is sorted.</param>
/// <param name="Piece">The piece of equipment that is ranked.</param>
public sealed record RankingModel(
    int? Rank, string AvatarAddress, string Name, int AvatarLevel, int PortraitId, long Value, (int Id, int Level)? Piece = null)
{
    private static readonly ItemSubType[] Kinds =
    [
        ItemSubType.Weapon, ItemSubType.Armor, ItemSubType.Belt, ItemSubType.Necklace, ItemSubType.Ring, ItemSubType.Aura,
        ItemSubType.Grimoire,
    ];

    private const string Person = "object { address name level }";

    private static QuillmoorAPIClient Client => ApiClients.Instance.RavloClient;

    /// <summary>The top of the ranking; null when the service does not answer.</summary>
    /// <param name="category">What it is about.</param>
    /// <param name="displayCount">How many are asked for.</param>
    /// <param name="offset">How many of the best are left out, in the rankings of power and stages; places still count from 1.</param>
    public static async Task<IReadOnlyList<RankingModel>?> LoadAsync(RankCategory category, int displayCount, int offset = 0)
    {
        var best = await (category < RankCategory.Crafting
            ? LoadHeroesAsync(category, displayCount, offset)
            : LoadRecordsAsync(category, $"limit: {displayCount}"));
        if (best is null && Client.IsInitialized)
        {
            QmDebug.LogError("Failed getting response : " + category switch
            {
                RankCategory.Ability => nameof(AdventureCpRankingResponse),
                RankCategory.Stage => nameof(WorldInformationRankingResponse),
                RankCategory.Crafting => nameof(CraftRankingResponse),
                _ => $"{nameof(EquipmentRankingResponse)} for {KindOf(category)}",
            });
        }

        return best;
    }

    /// <summary>The hero's own place; null when the service does not answer, or has no place for him.</summary>
    public static async Task<RankingModel?> LoadOwnAsync(RankCategory category, AvatarState hero, int portraitId)
    {
        if (category == RankCategory.Ability)
        {
            var answer = await Client.GetObjectAsync<MyAdventureCpRankingResponse>(
                $"query FetchMyAdventureCpRanking {{ myAdventureCpRanking(address: \"{hero.Address}\") {{ rank userDocument {{ cp id }} }} }}");
            return Check(answer, Place(answer?.MyAdventureCpRanking), "AbilityRankingRecord");
        }

        if (category == RankCategory.Stage)
        {
            var answer = await Client.GetObjectAsync<MyWorldInformationRankingResponse>(
                $"query FetchMyStageRanking {{ myWorldInformationRanking(address: \"{hero.Address}\") {{ rank userDocument {{ id lastStageClearedId }} }} }}");
            return Check(answer, Place(answer?.MyWorldInformationRanking), nameof(MyWorldInformationRankingResponse));
        }

        var records = await LoadRecordsAsync(category, $"avatarAddress: \"{hero.Address}\", limit: 1");
        return Check(
            records, records?.FirstOrDefault(), category == RankCategory.Crafting ? "CraftRankingRecord" : "EquipmentRankingRecord");

        RankingModel? Place(Own? own) =>
            own is null ? null : new(own.Rank, $"{hero.Address}", hero.Name, hero.Level, portraitId, own.UserDocument?.Value ?? 0);

        static RankingModel? Check(object? answer, RankingModel? own, string record)
        {
            if (answer is null)
            {
                QmDebug.LogError("Failed getting my ranking record.");
            }
            else if (own is null)
            {
                QmDebug.LogWarning($"{record} not exists.");
            }

            return own;
        }
    }

    private static ItemSubType KindOf(RankCategory category) => Kinds[category - RankCategory.EquipmentWeapon];

    /// <summary>Those who are ahead in power or in stages.</summary>
    private static async Task<IReadOnlyList<RankingModel>?> LoadHeroesAsync(RankCategory category, int displayCount, int offset)
    {
        var items = category == RankCategory.Ability
            ? (await Client.GetObjectAsync<AdventureCpRankingResponse>(
                $"query FetchAbilityRanking {{ adventureCpRanking(skip: {offset}, take: {displayCount}) {{ items {{ avatar {{ armorId {Person} }} cp }} }} }}"))
                ?.AdventureCpRanking
            : (await Client.GetObjectAsync<WorldInformationRankingResponse>(
                $"query FetchStageRanking100 {{ worldInformationRanking(skip: {offset}, take: {displayCount}) {{ items {{ avatar {{ armorId portraitId {Person} }} lastStageClearedId }} }} }}"))
                ?.WorldInformationRanking;
        return items?.Items?.Select((item, i) => new RankingModel(
            i + 1, item.Avatar?.Object?.Address ?? string.Empty, item.Avatar?.Object?.Name ?? string.Empty, item.Avatar?.Object?.Level ?? 0,
            item.Avatar?.PortraitId ?? item.Avatar?.ArmorId ?? Portraits.DefaultArmorId, item.Value)).ToArray();
    }

    /// <param name="category">Crafts or a kind of equipment.</param>
    /// <param name="whom">The arguments that say how many or who is asked for.</param>
    private static async Task<IReadOnlyList<RankingModel>?> LoadRecordsAsync(RankCategory category, string whom)
    {
        const string person = "ranking avatarAddress name avatarLevel armorId titleId";
        var records = category == RankCategory.Crafting
            ? (await Client.GetObjectAsync<CraftRankingResponse>(
                $"query {{ craftRanking({whom}) {{ {person} craftCount }} }}"))
                ?.CraftRanking
            : (await Client.GetObjectAsync<EquipmentRankingResponse>(
                $"query {{ equipmentRanking(itemSubType: \"{KindOf(category)}\", {whom}) "
                    + $"{{ {person} level equipmentId cp }} }}"))
                ?.EquipmentRanking;
        return records?.Select(record => new RankingModel(
            record.Ranking, record.AvatarAddress, record.Name, record.AvatarLevel, record.ArmorId, Math.Max(record.CraftCount, record.Cp),
            record.EquipmentId > 0 ? (record.EquipmentId, record.Level) : null)).ToArray();
    }

    private sealed record AdventureCpRankingResponse(Entries? AdventureCpRanking);

    private sealed record WorldInformationRankingResponse(Entries? WorldInformationRanking);

    private sealed record MyAdventureCpRankingResponse(Own? MyAdventureCpRanking);

    private sealed record MyWorldInformationRankingResponse(Own? MyWorldInformationRanking);

    private sealed record CraftRankingResponse(IReadOnlyList<Record>? CraftRanking);

    private sealed record EquipmentRankingResponse(IReadOnlyList<Record>? EquipmentRanking);

    private sealed record Record(
        int? Ranking, string AvatarAddress, string Name, int AvatarLevel, int ArmorId, int CraftCount, int Level, long Cp, int EquipmentId);

    private sealed record Entries(IReadOnlyList<Entry>? Items);

    private sealed record Entry(AvatarInfo? Avatar, long Cp, long LastStageClearedId)
    {
        public long Value => Cp + LastStageClearedId;
    }

    private sealed record Own(int? Rank, Entry? UserDocument);

    private sealed record AvatarInfo(int? ArmorId, int? PortraitId, AvatarObject? Object);

    private sealed record AvatarObject(string Address, string Name, int Level);
}
