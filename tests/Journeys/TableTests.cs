namespace Velmora.Journeys;

using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.GameData;
using Velmora.LocalNet;
using Velmora.Model.BattleStatus;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

public class TableTests
{
    /// <summary>
    /// The last monsters of the first stage have become stronger than in the tables that came with the game. What is seen is what the chain
    /// has decided.
    /// </summary>
    [Theory]
    [InlineData("before the start")]
    [InlineData("while the tables are read")]
    [InlineData("while the connection is cut")]
    public Task The_client_reckons_with_the_tables_of_the_chain(string when) => TestPlayer.PlayFromTitle(
        (net, player) =>
        {
            player.EnterLobby(meanwhile: () => Strengthen("while the tables are read"));
            if (when == "while the connection is cut")
            {
                player.Host.ExpectError(string.Empty);
                net.Switches.Add(new Switch("hub", "close"));
                player.Until<DimmedLoadingScreen>();
                Strengthen(when);
                player.Until(() =>
                {
                    Thread.Sleep(15); // the search for the node takes real time
                    return !Widget.Find<DimmedLoadingScreen>().IsActive();
                });
            }

            BattleLog? seen = null;
            BattleRenderer.Instance.OnPrepareStage += fight =>
            {
                seen = fight.Log;
                BattleRenderer.Instance.Take(fight);
            };
            var hero = States.Instance.CurrentAvatarState!;
            ActionManager.Instance.HackAndSlash([], [], [], [], 1, 1);
            player.Until(() => seen is not null);
            Assert.Equal(300, TableSheets.Instance.StageWaveSheet[1].Waves[2].Monsters[0].Level);
            Assert.Subset(
                new HashSet<string> { "StageWaveSheet", "RedeemCodeListSheet" }, // all others are as they came with the game
                player.Host.Notes.Where(note => note.EndsWith(" - Downloaded from node", StringComparison.Ordinal))
                    .Select(note => note.Split(' ')[^5])
                    .ToHashSet());
            var after = net.Chain.GetNextWorldState()!.GetAvatarState(hero.Address)!;
            Assert.Equal((false, 2, false), (seen!.IsClear, seen.ClearedWaveNumber, after.WorldInformation.IsStageCleared(1)));
            Assert.Equal(after.Exp - hero.Exp, seen.OfType<GetExp>().Sum(step => step.Exp));
            Assert.True(after.Exp > hero.Exp);

            void Strengthen(string moment)
            {
                if (moment == when)
                {
                    Patch(net);
                }
            }
        },
        (net, _) =>
        {
            net.Switches.Add(new Switch("node.GetSheetsHash", "delay", Times: 3, Value: 1500));
            if (when == "before the start")
            {
                Patch(net);
            }
        });

    private static void Patch(LocalNetHost net)
    {
        var waves = File.ReadAllLines(GameDataFolder.Find().TableFile(nameof(StageWaveSheet)));
        var first = Array.FindIndex(waves, line => line.StartsWith("1,3,", StringComparison.Ordinal));
        var fields = waves[first].Split(',');
        fields[3] = "300";
        waves[first] = string.Join(',', fields);
        Assert.True(EngineHost.Current.Services.Web.SendAndWait(
            WebRequest.Post($"{net.HttpBase}local/patch?table={nameof(StageWaveSheet)}", string.Join('\n', waves))).IsSuccess);
    }
}
