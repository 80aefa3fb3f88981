namespace Velmora.UI;

using Velmora.Engine;
using Velmora.State;
using Velmora.TableData.CustomEquipmentCraft;
using Velmora.ViewData;

/// <summary>One look that a piece can have.</summary>
public sealed class CustomOutfitView : Component
{
    private const int Grade = 5, Fresh = 5;

    public required ItemCell cell { get; init; }

    public required SceneObject selectionObject { get; init; }

    public required SceneObject disableObject { get; init; }

    public required SceneObject randomOnlyObject { get; init; }

    /// <summary>Any look will do: the smith chooses.</summary>
    public required SceneObject noRowObject { get; init; }

    public required Label requiredRelationshipText { get; init; }

    public required SceneObject notificationImage { get; init; }

    /// <summary>0 is a surprise.</summary>
    public int IconId { get; private set; }

    /// <summary>Nothing stands for a surprise.</summary>
    public void Show(CustomEquipmentCraftIconSheet.Row? row)
    {
        IconId = row?.IconId ?? 0;
        var (friendship, need) = (ReactiveAvatarState.Relationship, row?.RequiredRelationship ?? 0);
        if (row is null)
        {
            cell.Clear();
        }
        else
        {
            cell.Show(SpriteHelper.GetItemIcon(row.IconId), Grade);
        }

        noRowObject.SetActive(row is null);
        randomOnlyObject.SetActive(row?.RandomOnly == true);
        disableObject.SetActive(friendship < need);
        notificationImage.SetActive(need >= 1 && friendship >= need && friendship < need + Fresh);
        requiredRelationshipText.Text = $"{need}";
        requiredRelationshipText.Transform.Parent!.SceneObject.SetActive(need > 0);
    }
}
