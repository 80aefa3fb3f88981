namespace Velmora.UI;

using Velmora.Engine;

public sealed class StakingMenu : MainMenu
{
    public required SceneObject notStakingObj { get; init; }

    public required Label levelText { get; init; }

    public required SceneObject levelTextParent { get; init; }

    public required Label stakedQmzText { get; init; }

    public required Label claimableTimeBlock { get; init; }
}
