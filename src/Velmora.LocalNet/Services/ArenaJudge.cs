namespace Velmora.LocalNet.Services;

using Libzarn.Types.Tx;
using Velmora.Action;
using Velmora.Action.Arena;
using Velmora.Model.Arena;
using Velmora.Module;
using Velmora.Network;

/// <summary>Looks on the chain for what became of fights and payments.</summary>
internal sealed class ArenaJudge(LocalNetHost net)
{
    /// <summary>For how many blocks the arena waits for a transaction.</summary>
    public const int Patience = 100;

    private static readonly QMActionLoader Loader = new();

    /// <summary>Tickets are for the round in which their price has arrived: the one in which they were ordered may be over.</summary>
    public void Settle(ArenaBooks books, int season, int round)
    {
        for (var i = 0; i < books.Fights.Count; i++)
        {
            if (books.Fights[i] is { IsOpen: true } fight && Settle(fight, books) is var settled && settled != fight)
            {
                books.Fights[i] = settled;
            }
        }

        for (var i = 0; i < books.Purchases.Count; i++)
        {
            if (books.Purchases[i] is { IsOpen: true } purchase && Settle(purchase, books) is var settled && settled != purchase)
            {
                books.Purchases[i] = settled.Status is PurchaseStatus.SUCCESS ? settled with { Season = season, Round = round } : settled;
            }
        }
    }

    private ArenaBooks.Fight Settle(ArenaBooks.Fight fight, ArenaBooks books)
    {
        if (fight.TxId is not { } id || Find(id) is not { } execution)
        {
            return fight with
            {
                Status = IsOver(fight.Block) ? BattleStatus.EXPIRED
                    : fight.TxId is null ? BattleStatus.TOKEN_ISSUED
                    : BattleStatus.TRACKING,
            };
        }

        if (execution.Fail)
        {
            return fight with { Status = BattleStatus.TX_FAILED };
        }

        if (books.Fights.Exists(other => other.TxId == id && other.Status is BattleStatus.SUCCESS))
        {
            return fight with { Status = BattleStatus.DUPLICATE_TRANSACTION };
        }

        if (ActionOf<Battle>(execution) is not { } battle)
        {
            return fight with { Status = BattleStatus.NOT_FOUND_BATTLE_ACTION };
        }

        if (battle.Memo != fight.Token || battle.MyAvatarAddress != fight.Hero || battle.EnemyAvatarAddress != fight.Offer.Opponent)
        {
            return fight with { Status = BattleStatus.INVALID_BATTLE };
        }

        var results = net.Now().GetAccountState(Addresses.Battle.Derive($"{battle.ArenaProvider}"));
        ArenaResult result = new(results.GetState(ArenaResult.DeriveAddress(fight.Hero, execution.TxId))!);
        return fight with { IsVictory = result.IsVictory, Status = BattleStatus.SUCCESS };
    }

    private ArenaBooks.Purchase Settle(ArenaBooks.Purchase purchase, ArenaBooks books)
    {
        if (Find(purchase.TxId) is not { } execution)
        {
            return purchase with
            {
                Status = IsOver(purchase.Block) ? PurchaseStatus.TX_FAILED
                    : net.Chain.GetStatus(purchase.TxId) is TxStatus.STAGING ? PurchaseStatus.TRACKING
                    : PurchaseStatus.PENDING,
            };
        }

        var arena = net.Keys[Role.Arena].Address;
        var gold = net.Now().GetGoldCurrency();
        var isOwn = net.Chain.GetTransaction(purchase.TxId).Signer == net.Now().GetAvatarState(purchase.Hero)?.AgentAddress;
        var payments = !isOwn ? null
            : ActionOf<TransferAssets>(execution)?.Recipients
                ?? (ActionOf<TransferAsset>(execution) is { } single ? [(single.Recipient, single.Amount)] : null);
        var paid = execution.Fail
            ? null
            : payments?.Where(payment => payment.Recipient == arena && payment.Amount.Currency == gold)
                .Sum(payment => payment.Amount.ToDecimal());
        var status =
            execution.Fail ? PurchaseStatus.TX_FAILED
            : payments is null ? PurchaseStatus.NOT_FOUND_TRANSFER_ASSETS_ACTION
            : books.Purchases.Exists(other => other.TxId == purchase.TxId
                && other.Status is PurchaseStatus.SUCCESS) ? PurchaseStatus.DUPLICATE_TRANSACTION
            : payments.TrueForAll(payment => payment.Recipient != arena) ? PurchaseStatus.INVALID_RECIPIENT
            : paid < purchase.Price ? PurchaseStatus.INSUFFICIENT_PAYMENT
            : PurchaseStatus.SUCCESS;
        return purchase with { AmountPaid = paid, Status = status };
    }

    private bool IsOver(long since) => net.Chain.Tip.Index > since + Patience;

    private TxExecution? Find(TxId id) => net.Chain.GetTxExecution(id);

    private T? ActionOf<T>(TxExecution execution)
        where T : class =>
            net.Chain.GetTransaction(execution.TxId).Actions.Select(action => Loader.LoadAction(0, action)).OfType<T>().FirstOrDefault();
}
