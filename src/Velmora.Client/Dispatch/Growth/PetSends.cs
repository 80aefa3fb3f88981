namespace Velmora.Dispatch.Growth;

using R3;
using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Pets that grow.</summary>
public static class PetSends
{
    /// <summary>Raises a pet; level 1 calls a new one.</summary>
    public static Observable<ActionEvaluation<PetEnhancement>> PetEnhancement(this ActionManager manager, int petId, int targetLevel) =>
        manager.Send(
            new PetEnhancement { AvatarAddress = ActionManager.Hero, PetId = petId, TargetLevel = targetLevel },
            new()
            {
                Event = ("Vantor/PetEnhancement", [("TargetLevel", targetLevel), ("PetId", petId)]),
                Marks = [LocalChange.Busy(LoadingHelper.PetEnhancement, petId, 0)],
            });
}
