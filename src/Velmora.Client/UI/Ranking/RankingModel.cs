namespace Velmora.UI.Model;

using Velmora.ApiClient;
using Velmora.ApiClient.GraphQL;
using Velmora.Lookup;
using Velmora.Model.State;

public enum RankCategory
{
    /// <summary>Sorted by combat power.</summary>
    Ability,

    /// <summary>Sorted by the last stage that was cleared.</summary>
    Stage,
}

/// <summary>Somebody's place; nothing for whoever has none yet.</summary>
/// <param name="Value">The number by which the ranking is sorted.</param>
public sealed record RankingModel(int? Rank, string AvatarAddress, string Name, int AvatarLevel, int PortraitId, long Value)
{
    private const string Figure = "avatar { armorId portraitId object { address name level } }";

    private static QuillmoorAPIClient Client => ApiClients.Instance.RavloClient;

    /// <summary>The top of the ranking; null when the service does not answer.</summary>
    public static async Task<IReadOnlyList<RankingModel>?> LoadAsync(RankCategory category, int displayCount)
    {
        var items = category == RankCategory.Ability
            ? (await Client.GetObjectAsync<AbilityAnswer>(
                $"query FetchAbilityRanking {{ adventureCpRanking(skip: 0, take: {displayCount}) {{ items {{ {Figure} cp }} }} }}"))
                ?.AdventureCpRanking
            : (await Client.GetObjectAsync<StageAnswer>(
                $"query FetchStageRanking100 {{ worldInformationRanking(skip: 0, take: {displayCount}) {{ items {{ {Figure} lastStageClearedId }} }} }}"))
                ?.WorldInformationRanking;
        return items?.Items?.Select((item, i) => new RankingModel(
            i + 1, item.Avatar?.Object?.Address ?? string.Empty, item.Avatar?.Object?.Name ?? string.Empty, item.Avatar?.Object?.Level ?? 0,
            item.Avatar?.PortraitId ?? item.Avatar?.ArmorId ?? Portraits.DefaultArmorId, item.Value)).ToArray();
    }

    public static async Task<RankingModel> LoadOwnAsync(RankCategory category, AvatarState hero, int portraitId)
    {
        var own = category == RankCategory.Ability
            ? (await Client.GetObjectAsync<OwnAbilityAnswer>(
                $"query FetchMyAdventureCpRanking {{ myAdventureCpRanking(address: \"{hero.Address}\") {{ rank userDocument {{ cp id }} }} }}"))
                ?.MyAdventureCpRanking
            : (await Client.GetObjectAsync<OwnStageAnswer>(
                $"query FetchMyStageRanking {{ myWorldInformationRanking(address: \"{hero.Address}\") {{ rank userDocument {{ id lastStageClearedId }} }} }}"))
                ?.MyWorldInformationRanking;
        return new(own?.Rank, $"{hero.Address}", hero.Name, hero.Level, portraitId, own?.UserDocument?.Value ?? 0);
    }

    private sealed record AbilityAnswer(Entries? AdventureCpRanking);

    private sealed record StageAnswer(Entries? WorldInformationRanking);

    private sealed record OwnAbilityAnswer(Own? MyAdventureCpRanking);

    private sealed record OwnStageAnswer(Own? MyWorldInformationRanking);

    private sealed record Entries(IReadOnlyList<Entry>? Items);

    private sealed record Entry(AvatarInfo? Avatar, long Cp, long LastStageClearedId)
    {
        public long Value => Cp + LastStageClearedId;
    }

    private sealed record Own(int? Rank, Entry? UserDocument);

    private sealed record AvatarInfo(int? ArmorId, int? PortraitId, AvatarObject? Object);

    private sealed record AvatarObject(string Address, string Name, int Level);
}
