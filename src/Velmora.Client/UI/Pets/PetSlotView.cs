namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A companion on its card: asleep in a mist until it is called.</summary>
public sealed class PetSlotView : Component
{
    public required Button button { get; init; }

    public required PetInfoView infoView { get; init; }

    public required Puppet petGraphic { get; init; }

    public required SceneObject emptyObject { get; init; }

    public required SceneObject petInfoObject { get; init; }

    public required Label levelText { get; init; }

    public required SceneObject levelUpNotification { get; init; }

    public required Badge hasNotification { get; init; }

    public required SceneObject dimObject { get; init; }

    public required SceneObject summonableNotification { get; init; }

    public required SceneObject loadingObject { get; init; }

    public required SceneObject selectedObject { get; init; }

    public required Label stateText { get; init; }
}
