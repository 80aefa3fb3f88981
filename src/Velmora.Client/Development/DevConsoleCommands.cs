namespace Velmora.UI;

using System.Globalization;
using Velmora.Game;
using Velmora.Game.Scenery;
using Velmora.State;

/// <summary>What the game itself answers in the console.</summary>
public static class DevConsoleCommands
{
    public static void Initailize()
    {
        var console = Widget.Find<DevConsole>();
        console.AddCommand("screen", "Change Screen Ratio State ", ActionCamera.Instance.ChangeRatioState);
        console.AddCommand("clo", "show current commandline option", () => QmDebug.Log(Game.Instance.CommandLineOptions));
        console.AddCommand("patrol-avatar", "Sync patrol reward avatar info", () => PatrolReward.Follow(Game.Instance.Agent.BlockIndex));
        console.AddCommand("adventureboss-info", "Clear Screen", TellAdventureBoss);
    }

    private static void TellAdventureBoss()
    {
        var data = Game.Instance.AdventureBossData;
        QmDebug.Log("------------------------------------------");
        QmDebug.Log("[AdventureBoss] Info");
        if (data.SeasonInfo.Value is { Season: > 0 } season)
        {
            QmDebug.Log($"[AdventureBoss] Season Id : {season.Season}");
            QmDebug.Log($"[AdventureBoss] Season StartBlockIndex : {season.StartBlockIndex}");
            QmDebug.Log($"[AdventureBoss] Season EndBlockIndex : {season.EndBlockIndex}");
            QmDebug.Log($"[AdventureBoss] Season NextStartBlockIndex : {season.NextStartBlockIndex}");
            QmDebug.Log(
                $"[AdventureBoss] Season UsedQmz : {(data.Season.Value?.Bounties.TotalBounty().MajorUnit ?? 0).ToString("#,0", CultureInfo.InvariantCulture)}");
        }
        else
        {
            QmDebug.Log("[AdventureBoss] No Season Info");
        }

        if (data.Season.Value?.Explorations is { } explorations)
        {
            QmDebug.Log($"[AdventureBoss] Season TotalPoint : {explorations.TotalPoint}");
            QmDebug.Log($"[AdventureBoss] Season ExplorerListCount : {explorations.ExplorerCount}");
            QmDebug.Log($"[AdventureBoss] Season UsedApPotion : {explorations.UsedApPotion}");
            QmDebug.Log($"[AdventureBoss] Season UsedGoldenDust : {explorations.UsedGoldenDust}");
            QmDebug.Log($"[AdventureBoss] Season TotalPoint : {explorations.TotalPoint}");
        }
        else
        {
            QmDebug.Log("[AdventureBoss] No ExploreBoard Info");
        }

        if (data.Season.Value?.Bounties is not { } bounties)
        {
            QmDebug.Log("[AdventureBoss] No BountyBoard Info");
            return;
        }

        QmDebug.Log($"[AdventureBoss] BountyBoard Count : {bounties.Investors.Count}");
        foreach (var investor in bounties.Investors)
        {
            QmDebug.Log($"[AdventureBoss] BountyBoard Investor : {investor.Price}  {investor.Count}  {investor.AvatarAddress}");
        }
    }
}
