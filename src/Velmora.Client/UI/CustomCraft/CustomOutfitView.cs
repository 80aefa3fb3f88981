namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;
using Velmora.TableData.CustomEquipmentCraft;
using Velmora.ViewData;

/// <summary>One look that a piece can have.</summary>
public sealed class CustomOutfitView : Component
{
    private const int Fresh = 5;

    private CustomEquipmentCraftIconSheet.Row? _row;

    public required ItemCell Cell { get; init; }

    public required SceneObject SelectionObject { get; init; }

    public required SceneObject DisableObject { get; init; }

    public required SceneObject RandomOnlyObject { get; init; }

    /// <summary>Any look will do: the smith chooses.</summary>
    public required SceneObject NoRowObject { get; init; }

    public required LabelledPart RequiredRelationshipText { get; init; }

    public required SceneObject NotificationImage { get; init; }

    /// <summary>The number of the look; 0 for a surprise.</summary>
    public int IconId => _row?.IconId ?? 0;

    private int Need => _row?.RequiredRelationship ?? 0;

    /// <summary>Shows a look; null is a surprise.</summary>
    public void Show(CustomEquipmentCraftIconSheet.Row? row)
    {
        _row = row;
        NoRowObject.SetActive(row is null);
        RandomOnlyObject.SetActive(row?.RandomOnly == true);
        RequiredRelationshipText.Label.Text = Need.Parted();
        RequiredRelationshipText.Whole.SetActive(Need > 0);
        Compare(ReactiveAvatarState.Relationship);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.ObservableRelationship.Subscribe(Compare));
    }

    private void Compare(long friendship)
    {
        if (_row is null)
        {
            Cell.Clear();
        }
        else
        {
            Cell.Show(SpriteHelper.GetItemIcon(_row.IconId), CustomCrafts.GetGrade(_row.ItemSubType, friendship));
        }

        DisableObject.SetActive(friendship < Need);
        NotificationImage.SetActive(Need >= 1 && friendship >= Need && friendship < Need + Fresh);
    }
}
