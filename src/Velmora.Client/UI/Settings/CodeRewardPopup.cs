namespace Velmora.UI;

using Libzarn.Common;
using Libzarn.Crypto;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Gifts behind codes that wait to be opened, one code after the other.</summary>
public sealed partial class CodeRewardPopup : PopupWidget
{
    private const float Gap = 96, Step = 0.12f;

    private readonly OrderedDictionary<string, IReadOnlyList<(ItemBase Item, int Count)>> _codeRewards = [];

    /// <summary>Where the things begin their flight to the bag.</summary>
    public required RectTransform Effector { get; init; }

    public required Button Button { get; init; }

    public required Badge Count { get; init; }

    public override bool CloseOnEnterLobby => false;

    /// <summary>A code is the secret half of a key; the record knows the other half. Money is not shown.</summary>
    public static IReadOnlyList<(ItemBase Item, int Count)> GetItems(RedeemCodeState redeemCodeState, string redeemCode)
    {
        PublicKey key;
        try
        {
            key = new PrivateKey(ByteUtil.ParseHex(redeemCode)).PublicKey;
        }
        catch (Exception e) when (e is FormatException or ArgumentException)
        {
            QmDebug.LogError($"A code cannot be read: {e.GetType().Name}");
            return [];
        }

        var tables = TableSheets.Instance;
        return redeemCodeState.Map.TryGetValue(key, out var reward) && tables.RedeemRewardSheet.TryGetValue(reward.RewardId, out var row)
            ? [.. row.Rewards.Where(gift => gift is { Type: RedeemRewardSheet.RewardType.Item, ItemId: not null })
                .Select(gift => (tables.ItemSheet[gift.ItemId!.Value].ToItem(), gift.Quantity))]
            : [];
    }

    public void Show(string sealedCode, RedeemCodeState state)
    {
        _codeRewards.TryAdd(sealedCode, GetItems(state, sealedCode));
        ShowCount();
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Button.SetAction(Open);
    }

    private void ShowCount()
    {
        Count.Count = _codeRewards.Count;
        Button.Interactable = _codeRewards.Count > 0;
    }

    private void Open()
    {
        var (_, items) = _codeRewards.GetAt(0);
        _codeRewards.RemoveAt(0);
        ShowCount();
        AudioController.Instance.PlaySfx(SfxCode.Rewards);
        for (var i = 0; i < items.Count; i++)
        {
            StartRoutine(Fly(items[i], (i - ((items.Count - 1) / 2f)) * Gap, i * Step));
        }

        if (_codeRewards.Count == 0)
        {
            StartRoutine(Leave(2 + (items.Count * Step)));
        }
    }

    /// <summary>A thing comes out of the gift, stays for a moment, and flies to the bag.</summary>
    private Co Fly((ItemBase Item, int Count) gift, float x, float delay)
    {
        yield return Wait.Seconds(Math.Max(0.01f, delay));
        var cell = new Box(Effector.Parent!.SceneObject).Cell(At.Center(84, 84));
        try
        {
            cell.Show(gift.Item, gift.Count);
            cell.Transform.Position = Effector.Position;
            cell.Transform.LocalScale = new(0.2f, 0.2f, 1);
            cell.Transform.Scale(1, 0.35f).Ease(Ease.OutBack);
            yield return cell.Rect.MoveAnchored(new(x, 40), 0.35f).Ease(Ease.OutCubic);
            yield return Wait.Seconds(1);
            yield return cell.Transform.Scale(0, 0.25f).Ease(Ease.InBack);
        }
        finally
        {
            cell.SceneObject.Destroy(); // also when the window closes meanwhile
        }
    }

    private Co Leave(float after)
    {
        yield return Wait.Seconds(after);
        if (_codeRewards.Count == 0)
        {
            Close();
        }
    }
}
