namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PetLevelUpResultScreen : ScreenWidget
{
    public required PetInfoView petInfoView { get; init; }

    public required Label prevLevelText { get; init; }

    public required Label newLevelText { get; init; }

    public required Label contentText { get; init; }

    public required Puppet petSkeletonGraphic { get; init; }

    public required Button closeButton { get; init; }

    public void Show(int petId, int previousLevel, int targetLevel) => Show();
}
