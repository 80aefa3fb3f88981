namespace Velmora.Dispatch.Growth;

using R3;
using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Runes: raised, and the slots for them.</summary>
public static class RuneSends
{
    public static Observable<ActionEvaluation<RuneEnhancement>> RuneEnhancement(this ActionManager manager, int runeId, int tryCount) =>
        manager.Send(
            new RuneEnhancement { AvatarAddress = ActionManager.Hero, RuneId = runeId, TryCount = Math.Max(1, tryCount) },
            new() { Marks = [LocalChange.Busy(LoadingHelper.RuneEnhancement, true, false)] });

    public static Observable<ActionEvaluation<UnlockRuneSlot>> UnlockRuneSlot(this ActionManager manager, int slotIndex) => manager.Send(
        new UnlockRuneSlot { AvatarAddress = ActionManager.Hero, SlotIndex = slotIndex },
        new() { Marks = [LocalChange.Busy(LoadingHelper.UnlockRuneSlot, slotIndex)] });
}
