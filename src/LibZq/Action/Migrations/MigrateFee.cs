namespace Velmora.Action.Migrations;

using System.Globalization;
using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Moves money that was collected at one address to where it belongs.</summary>
[ActionType(TypeIdentifier)]
public class MigrateFee : PlainAction
{
    public const string TypeIdentifier = "migrate_fee";

    /// <summary>Amounts in the smallest unit.</summary>
    public List<(Address Sender, Address Recipient, BigInteger Amount)> TransferData { get; set; } = [];

    public string Memo { get; set; } = string.Empty;

    protected override IValue Values
    {
        get
        {
            var values = Dictionary.Empty.Add("td", new List(TransferData.Select(transfer => new List(
                transfer.Sender.Serialize(),
                transfer.Recipient.Serialize(),
                new Text(transfer.Amount.ToString(CultureInfo.InvariantCulture))))));
            return string.IsNullOrEmpty(Memo) ? values : values.Add("m", Memo);
        }
    }

    protected override void LoadValues(IValue values)
    {
        TransferData = Field(values, "td").ToList(transfer => (List)transfer).ConvertAll(transfer => (
            transfer[0].ToAddress(), transfer[1].ToAddress(), BigInteger.Parse((Text)transfer[2], CultureInfo.InvariantCulture)));
        Memo = ((Dictionary)values).TryGetValue("m", out var memo) ? (Text)memo : string.Empty;
    }

    protected override IWorld Run(IActionContext context)
    {
        CheckPermission(context);
        var gold = context.PreviousState.GetGoldCurrency();
        return TransferData.Aggregate(context.PreviousState, (world, transfer) =>
        {
            var value = FungibleAssetValue.FromRawValue(gold, transfer.Amount);
            var balance = world.GetBalance(transfer.Sender, gold);
            return balance >= value
                ? world.TransferAsset(context, transfer.Sender, transfer.Recipient, value)
                : throw new InsufficientBalanceException(
                    $"required {value} but {transfer.Sender} balance is {balance}", transfer.Sender, balance);
        });
    }
}
