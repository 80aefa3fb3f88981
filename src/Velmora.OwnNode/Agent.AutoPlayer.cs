namespace Velmora.OwnNode;

using R3;
using Velmora.Action;
using Velmora.Engine;

/// <summary>Plays by itself: a character, and then the first stage over and over.</summary>
public sealed partial class Agent
{
    private const double Rest = 3.0;

    private Co CoAutoPlayer()
    {
        var name = Address.ToHex()[..8];
        var hero = Addresses.GetAvatarAddress(Address, 0);
        if (Tip.GetAccountState(Addresses.Avatar).GetState(hero) is null)
        {
            yield return DoAsync(new CreateAvatar { Name = name });
            QmDebug.Log($"Autoplay[{hero.ToHex()}, {name}]: CreateAvatar");
        }

        while (true)
        {
            yield return Wait.Seconds(Rest);
            yield return DoAsync(new HackAndSlash { AvatarAddress = hero, WorldId = 1, StageId = 1 });
            QmDebug.Log($"Autoplay[{hero.ToHex()}, {name}]: HackAndSlash");
        }
    }

    /// <summary>Ends when the chain has done it, however that went.</summary>
    private Task DoAsync(GameAction action)
    {
        var done = ActionRenderer.EveryRender<GameAction>().FirstAsync(evaluation => evaluation.Action.Id == action.Id);
        EnqueueAction(action);
        return done;
    }
}
