namespace Velmora.UI;

using Libzarn.Common;
using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Gifts behind codes that wait to be opened, one code after the other.</summary>
public sealed partial class CodeRewardPopup : PopupWidget
{
    private readonly OrderedDictionary<string, IReadOnlyList<(ItemBase Item, int Count)>> _codeRewards = [];

    public required CodeRewardEffector Effector { get; init; }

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
        Effector.SceneObject.SetActive(false);
        Effector.CloseTouchHandler.OnClick = Take;
        Effector.CloseButton.SetAction(Take);
        SubmitWidget = Effector.CloseButton.Press;
        CloseWidget = () =>
        {
            if (Effector.IsActive)
            {
                Take();
            }
            else
            {
                Close();
            }
        };
        Button.SetAction(Open);
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        Effector.SceneObject.SetActive(false);
    }

    private void ShowCount()
    {
        Count.Count = _codeRewards.Count;
        Button.SceneObject.SetActive(_codeRewards.Count > 0);
    }

    private void Open()
    {
        var (_, items) = _codeRewards.GetAt(0);
        _codeRewards.RemoveAt(0);
        ShowCount();
        Effector.Play(items);
        if (items.Count == 0)
        {
            Take();
        }
    }

    private void Take()
    {
        Effector.Leave();
        if (_codeRewards.Count == 0)
        {
            Close();
        }
    }
}
