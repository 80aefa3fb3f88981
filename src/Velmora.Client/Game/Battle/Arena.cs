namespace Velmora.Game.Battle;

using Libzarn.Crypto;
using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game.Effects;
using Velmora.Game.Scenery;
using Velmora.Model.BattleStatus.Arena;
using Velmora.State;
using Velmora.UI;
using ArenaFighter = Velmora.Game.Character.ArenaCharacter;

/// <summary>
/// Shows duels. Like the stages it only acts out a log; what the duel has changed in the ranking is asked of the arena's service.
/// </summary>
public sealed partial class Arena : ComponentSingleton<Arena>, IArena
{
    /// <summary>The height of the ground on which the fighters stand.</summary>
    public const float Floor = -2.1f;

    private const float SizeOfFighters = 1.2f;

    /// <summary>Seconds to wait after each question that the service could not answer yet.</summary>
    private static readonly double[] Pauses = [0, 1, 5, 1, .. Enumerable.Repeat(1, 10)];

    private readonly Replay _replay;
    private SceneObject? _ring;

    public Arena() => _replay = new(this);

    public ArenaFighter? Me { get; private set; }

    public ArenaFighter? Enemy { get; private set; }

    /// <summary>The turn that is shown.</summary>
    public int TurnNumber { get; private set; }

    public bool IsPlaying => _replay.IsPlaying;

    private IEnumerable<ArenaFighter> Fighters =>
        new[] { Me, Enemy }.Where(fighter => fighter is { Exists: true }).Select(fighter => fighter!);

    public void Enter(ArenaFight fight)
    {
        if (!IsPlaying)
        {
            ObjectPool.Instance.ReleaseAll();
        }

        _replay.Play(
            [CoStart(fight), .. fight.Log.Select(step => _log.Follow(step, this)), CoEnd(fight)],
            ActionRenderHandler.Instance.Battle.OverAsync);
    }

    /// <summary>Asks the service for the result of the duel; null when it does not know the duel or does not count it.</summary>
    public static async Task<BattleResponse?> PollBattleResponse(Address myAvatarAddress)
    {
        foreach (var pause in Pauses)
        {
            var battle = await AskAsync(myAvatarAddress);
            switch (battle?.BattleStatus)
            {
                case BattleStatus.SUCCESS:
                    return battle;
                case null or BattleStatus.TOKEN_ISSUED or BattleStatus.TRACKING:
                    await Frames.Delay(pause);
                    break;
                default:
                    QmDebug.LogError($"[Arena] The duel does not count: {battle.BattleStatus}.");
                    return null;
            }
        }

        QmDebug.LogError("[Arena] Response is null after polling.");
        return null;
    }

    private static async Task<BattleResponse?> AskAsync(Address myAvatarAddress)
    {
        try
        {
            return await ApiClients.Instance.Arenaservicemanager.GetBattleAsync(RxProps.LastBattleId, myAvatarAddress.ToHex());
        }
        catch (Exception e)
        {
            QmDebug.LogException(e); // the player sees how it ended all the same
            return null;
        }
    }

    /// <summary>Clears the ring.</summary>
    public void Leave()
    {
        _replay.Cut();
        if (_ring is null)
        {
            return;
        }

        ObjectPool.Instance.ReleaseAll();
        _ring.Destroy();
        _ring = null;
        Me = null;
        Enemy = null;
        BattleRenderer.Instance.IsOnBattle.Value = false;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Lobby.OnLobbyEnterEvent.Subscribe(_ => Leave()).AddTo(this);
    }

    private Co CoStart(ArenaFight fight)
    {
        BattleRenderer.Instance.IsOnBattle.Value = true;
        ActionCamera.Instance.Idle();
        ActionCamera.Instance.SetPosition(0, 0);
        TurnNumber = 1;
        _ring = Scene.Place(new("Ring", new PaintedPlace { Picture = "place/arena/duel" }), Transform);
        _log.Clear();
        Me = ObjectPool.Instance.Get<ArenaFighter>(default)!;
        Enemy = ObjectPool.Instance.Get<ArenaFighter>(default)!;
        foreach (var (fighter, digest, avatar) in new[] { (Me, fight.Player, fight.PlayerAvatar), (Enemy, fight.Enemy, fight.EnemyAvatar) })
        {
            fighter.SceneObject.Name = digest.NameWithHash;
            fighter.Transform.LocalScale = new(SizeOfFighters, SizeOfFighters, 1);
            Scene.Place(fighter.SceneObject, _ring.Transform);
            fighter.Init(digest, avatar, isEnemy: fighter == Enemy);
        }

        Widget.Find<ArenaBattle>().Show(fight);
        BattleRenderer.DrawHardBlows();
        yield return Wait.Seconds(2);
        AudioController.Instance.PlayMusic(MusicCode.PVPBattle);
        Widget.Find<ArenaBattleLoadingScreen>().Close();
        Me.Pet?.Play("BattleStart");
    }

    private Co CoEnd(ArenaFight fight)
    {
        var answer = fight.IsTrial ? Task.FromResult<BattleResponse?>(null) : PollBattleResponse(fight.PlayerAvatar);
        var outcome = _replay.Conclude();
        yield return AllIdle();
        yield return Wait.Seconds(0.75);
        var winner = fight.Log.Result is ArenaLog.ArenaResult.Win ? Me! : Enemy!;
        winner.Win(3);
        winner.ShowSpeech("PLAYER_WIN");
        winner.Pet?.Play("BattleEnd");
        if (fight.IsTrial)
        {
            yield break;
        }

        yield return Wait.Seconds(1.5);
        yield return outcome; // now the hero is what the duel has made of him
        yield return answer;
        Widget.Find<ArenaBattle>().Close();
        Me!.SceneObject.SetActive(false);
        Enemy!.SceneObject.SetActive(false);
        Widget.Find<RankingBattleResultPopup>().Show(fight.Log, [], GoBack, battleResponse: answer.Result);
    }

    private void GoBack()
    {
        Leave();
        Widget.Find<ArenaBoard>().ShowAsync().Forget("The way back to the arena's board");
    }
}
