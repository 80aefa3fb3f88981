namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;
using Velmora.TableData.CustomEquipmentCraft;
using Velmora.ViewData;

/// <summary>One look that a piece can have.</summary>
public sealed class CustomOutfitView : Component
{
    private const int Grade = 5, Fresh = 5;

    private int _need;

    public required ItemCell Cell { get; init; }

    public required SceneObject SelectionObject { get; init; }

    public required SceneObject DisableObject { get; init; }

    public required SceneObject RandomOnlyObject { get; init; }

    /// <summary>Any look will do: the smith chooses.</summary>
    public required SceneObject NoRowObject { get; init; }

    public required LabelledPart RequiredRelationshipText { get; init; }

    public required SceneObject NotificationImage { get; init; }

    /// <summary>The number of the look; 0 for a surprise.</summary>
    public int IconId { get; private set; }

    /// <summary>Shows a look; null is a surprise.</summary>
    public void Show(CustomEquipmentCraftIconSheet.Row? row)
    {
        IconId = row?.IconId ?? 0;
        _need = row?.RequiredRelationship ?? 0;
        if (row is null)
        {
            Cell.Clear();
        }
        else
        {
            Cell.Show(SpriteHelper.GetItemIcon(row.IconId), Grade);
        }

        NoRowObject.SetActive(row is null);
        RandomOnlyObject.SetActive(row?.RandomOnly == true);
        RequiredRelationshipText.Label.Text = _need.Parted();
        RequiredRelationshipText.Whole.SetActive(_need > 0);
        Compare(ReactiveAvatarState.Relationship);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.ObservableRelationship.Subscribe(Compare));
    }

    private void Compare(long friendship)
    {
        DisableObject.SetActive(friendship < _need);
        NotificationImage.SetActive(_need >= 1 && friendship >= _need && friendship < _need + Fresh);
    }
}
