namespace Velmora.Journeys;

using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.GameData;
using Velmora.Model.BattleStatus;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;

public class TableTests
{
    /// <summary>Here the last monsters of the first stage are stronger than in the tables that came with the game.</summary>
    [Fact]
    public Task The_client_reckons_with_the_tables_of_the_chain() => TestPlayer.PlayFromTitle(
        (net, player) =>
        {
            player.EnterLobby();
            Assert.Equal(["StageWaveSheet"], player.Host.Notes.Where(note => note.Contains("[SheetHash]", StringComparison.Ordinal))
                .Select(note => note.Split(' ')[^1]));
            Assert.Equal(300, TableSheets.Instance.StageWaveSheet[1].Waves[2].Monsters[0].Level);

            BattleLog? seen = null;
            BattleRenderer.Instance.OnPrepareStage += log =>
            {
                seen = log;
                BattleRenderer.Instance.Take(log);
            };
            var hero = States.Instance.CurrentAvatarState!;
            ActionManager.Instance.HackAndSlash([], [], [], [], 1, 1);
            player.Until(() => seen is not null);
            var after = net.Chain.GetNextWorldState()!.GetAvatarState(hero.Address)!;
            Assert.Equal((false, 2, false), (seen!.IsClear, seen.ClearedWaveNumber, after.WorldInformation.IsStageCleared(1)));
            Assert.Equal(after.Exp - hero.Exp, seen.OfType<GetExp>().Sum(step => step.Exp));
            Assert.True(after.Exp > hero.Exp);
        },
        (net, player) =>
        {
            var waves = File.ReadAllLines(GameDataFolder.Find().TableFile(nameof(StageWaveSheet)));
            var first = Array.FindIndex(waves, line => line.StartsWith("1,3,", StringComparison.Ordinal));
            var fields = waves[first].Split(',');
            fields[3] = "300";
            waves[first] = string.Join(',', fields);
            Assert.True(EngineHost.Current.Services.Web.SendAndWait(
                WebRequest.Post($"{net.HttpBase}local/patch?table={nameof(StageWaveSheet)}", string.Join('\n', waves))).IsSuccess);
        });
}
