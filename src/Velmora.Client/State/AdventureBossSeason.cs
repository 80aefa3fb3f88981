namespace Velmora.State;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.AdventureBoss;
using Velmora.Model.State;
using Velmora.TableData.AdventureBoss;
using static Velmora.Model.AdventureBoss.AdventureBossGameData;

/// <summary>A season of the adventure boss, and the chosen hero's part in it.</summary>
public sealed record AdventureBossSeason(SeasonInfo Info, BountyBoard Bounties, ExploreBoard Explorations, Address Hero, Explorer? Explorer)
{
    private static AdventureBossQmzRewardRatioSheet Worths => TableSheets.Instance.AdventureBossQmzRewardRatioSheet;

    private static GameConfigState Config => States.Instance.GameConfigState!;

    /// <summary>The hero's bounty.</summary>
    public Investor? Investor => Bounties.Investors.Find(investor => investor.AvatarAddress == Hero);

    public bool IsClaimed => Investor is { Claimed: true } || Explorer is { Claimed: true };

    /// <summary>Reads the newest seasons, the newest first.</summary>
    public static async Task<List<AdventureBossSeason>> ReadAsync(
        IAgent agent, HashDigest<SHA256> root, long newest, int count, Address hero)
    {
        var forms = Enumerable.Range(0, count)
            .Select(i => newest - i)
            .Where(number => number > 0)
            .Select(AdventureBossHelper.GetSeasonAsAddressForm)
            .ToArray();
        var places = Array.ConvertAll(forms, form => new Address(form));
        var infos = agent.GetStateBulkAsync(root, Addresses.AdventureBoss, places);
        var bounties = agent.GetStateBulkAsync(root, Addresses.BountyBoard, places);
        var explorations = agent.GetStateBulkAsync(root, Addresses.ExploreBoard, [.. places, .. forms.Select(form => hero.Derive(form))]);
        await Task.WhenAll(infos, bounties, explorations);
        return
        [
            .. places.Zip(forms)
                .Where(season => infos.Result.GetValueOrDefault(season.First) is List)
                .Select(season => new AdventureBossSeason(
                    new((List)infos.Result[season.First]),
                    new((List)bounties.Result[season.First]),
                    new((List)explorations.Result[season.First]),
                    hero,
                    explorations.Result.GetValueOrDefault(hero.Derive(season.Second)) is List explorer ? new(explorer) : null)),
        ];
    }

    /// <summary>Adds the hero's rewards of the season. The raffle counts once it is drawn.</summary>
    public ClaimableReward AddRewards(ClaimableReward reward) => AddExploreRewards(AddBountyRewards(reward));

    public ClaimableReward AddBountyRewards(ClaimableReward reward) => Investor is null
        ? reward
        : AdventureBossHelper.CalculateWantedReward(reward, Bounties, Hero, Worths, Config.AdventureBossQmzRuneRatio, out _);

    /// <param name="reward">The rewards to add to.</param>
    /// <param name="withRaffle">Whether the raffle counts; callers that show its winner leave it out.</param>
    public ClaimableReward AddExploreRewards(ClaimableReward reward, bool withRaffle = true) => Explorer is null
        ? reward
        : AdventureBossHelper.CalculateExploreReward(
            reward, Bounties, Explorations, Explorer, Hero, Worths, Config.AdventureBossQmzApRatio, Config.AdventureBossQmzRuneRatio,
            isReal: withRaffle, out _);

    /// <summary>The season as it would be after a further bounty of the hero's.</summary>
    public AdventureBossSeason WithBounty(string name, FungibleAssetValue amount)
    {
        var season = this with { Bounties = new((List)Bounties.Encoded) };
        if (season.Investor is { } investor)
        {
            investor.Price += amount;
        }
        else
        {
            season.Bounties.Investors.Add(new(Hero, name, amount));
        }

        return season;
    }
}
