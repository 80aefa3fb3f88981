namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;

/// <summary>What is told of a companion: its level, what it can do for the craft at hand, and whether it is free.</summary>
/// <param name="PetId">Who it is.</param>
/// <param name="Level">1 where the hero does not have it yet.</param>
/// <param name="SlotIndex">The place on the bench where it helps; the last of all when it does not.</param>
/// <param name="IsBusy">It helps already.</param>
/// <param name="IsOwned">The hero has it.</param>
/// <param name="IsAppliable">The craft would be another one with it.</param>
/// <param name="Description">What it does.</param>
public sealed record PetDescriptionData(
    int PetId, int Level, int SlotIndex, bool IsBusy, bool IsOwned, bool IsAppliable, string Description)
{
    public bool CanHelp => IsOwned && IsAppliable && !IsBusy;
}

/// <summary>A companion as a line of a list: what it can do for the craft at hand.</summary>
public sealed class PetDescriptionView : Component
{
    public required Button Button { get; init; }

    public required SceneObject InUseObject { get; init; }

    public required SceneObject DescriptionObject { get; init; }

    public required SceneObject EmptyObject { get; init; }

    public required Label TitleText { get; init; }

    public required Puppet PetGraphic { get; init; }

    public required Label LevelText { get; init; }

    public required Label DescriptionText { get; init; }

    public required Image DimmedImage { get; init; }

    /// <summary>Stands for no companion.</summary>
    public void SetEmpty(System.Action onClick)
    {
        Button.SetAction(onClick);
        DescriptionObject.SetActive(false);
        EmptyObject.SetActive(true);
    }

    public void Set(PetSheet.Row pet, PetDescriptionData data, System.Action onClick)
    {
        Button.SetAction(onClick);
        EmptyObject.SetActive(false);
        PetGraphic.Show(pet.Id);
        TitleText.Text = L10nManager.LocalizePetName(pet.Id);
        DescriptionText.Text = data.Description;
        LevelText.Text = Numbers.Level(data.Level);
        DimmedImage.Enabled = !(data.IsOwned && data.IsAppliable);
        InUseObject.SetActive(data.IsBusy);
    }
}
