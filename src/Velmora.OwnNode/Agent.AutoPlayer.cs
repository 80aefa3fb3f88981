namespace Velmora.OwnNode;

using R3;
using Velmora.Action;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Dispatch.Adventure;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Renderers;
using Velmora.State;

/// <summary>
/// Plays by itself: a character, and then the first stage over and over, until the chain refuses an action.
/// The screens follow, as they follow a player.
/// </summary>
public sealed partial class Agent
{
    private const double Rest = 3.0;

    private static bool HasSucceeded<T>(Task<ActionEvaluation<T>> task)
        where T : ActionBase => task is { IsCompletedSuccessfully: true, Result.Exception: null };

    private Co CoAutoPlayer()
    {
        yield return Wait.Until(() => Game.Instance.IsInitialized);
        var name = Address.ToHex()[..8];
        var hero = Addresses.GetAvatarAddress(Address, 0);
        if (!Game.Instance.States.AvatarStates.ContainsKey(0))
        {
            var birth = ActionManager.Instance.CreateAvatar(0, name, hair: 0, lens: 0, ear: 0, tail: 0).FirstAsync();
            yield return birth;
            if (!HasSucceeded(birth))
            {
                yield break;
            }

            QmDebug.Log($"Autoplay[{hero.ToHex()}, {name}]: CreateAvatar");
            yield return Wait.Until(() => Game.Instance.States.AvatarStates.ContainsKey(0));
        }

        yield return RxProps.SelectAvatarAsync(0, BlockTipStateRootHash);
        while (true)
        {
            yield return Wait.Seconds(Rest);
            var fight = ActionManager.Instance.HackAndSlash([], [], [], [], worldId: 1, stageId: 1).FirstAsync();
            yield return fight;
            if (!HasSucceeded(fight))
            {
                yield break;
            }

            QmDebug.Log($"Autoplay[{hero.ToHex()}, {name}]: HackAndSlash");
        }
    }
}
