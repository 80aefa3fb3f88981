namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PetSummonResultScreen : ScreenWidget
{
    public required PetInfoView petInfoView { get; init; }

    public required Label contentText { get; init; }

    public required Puppet petSkeletonGraphic { get; init; }

    public required Animator animationSequencer { get; init; }

    public required Button closeButton { get; init; }

    public void Show(int petId) => Show();
}
