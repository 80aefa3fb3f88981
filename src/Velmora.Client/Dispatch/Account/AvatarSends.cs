namespace Velmora.Dispatch.Account;

using R3;
using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;

/// <summary>New heroes, and refills of their action points.</summary>
public static class AvatarSends
{
    public static Observable<ActionEvaluation<CreateAvatar>> CreateAvatar(
        this ActionManager manager, int index, string nickName, int hair, int lens, int ear, int tail) =>
        States.Instance.AvatarStates.ContainsKey(index)
            ? throw new InvalidOperationException($"Already contains {index} in {string.Join(", ", States.Instance.AvatarStates.Keys)}")
            : manager.Send(
                new CreateAvatar { Index = index, Name = nickName, Hair = hair, Lens = lens, Ear = ear, Tail = tail },
                new() { LookForHero = () => AvatarRenders.LookForAsync(index) });

    /// <summary>Refills the action points for free, once in a while.</summary>
    public static Observable<ActionEvaluation<DailyReward>> DailyReward(this ActionManager manager) => manager.Send(
        new DailyReward { AvatarAddress = ActionManager.Hero },
        new() { Marks = [LocalChange.Charging(ActionManager.Hero)] });

    /// <summary>Refills the action points for a stone.</summary>
    public static Observable<ActionEvaluation<ChargeActionPoint>> ChargeActionPoint(this ActionManager manager)
    {
        var sent = manager.Send(
            new ChargeActionPoint { AvatarAddress = ActionManager.Hero },
            new()
            {
                Changes = [LocalChange.ApStones(ActionManager.Hero, 1)],
                Marks = [LocalChange.Charging(ActionManager.Hero), LocalChange.Busy(LoadingHelper.ApPotions)],
            });
        NotificationSystem.Tell("UI_AP_POTION_DRUNK");
        return sent;
    }
}
