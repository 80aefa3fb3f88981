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
    /// <summary>For so many blocks the arena waits for a transaction.</summary>
    public const int Patience = 100;

    private static readonly QMActionLoader Loader = new();

    public void Settle(ArenaBooks books)
    {
        foreach (var fight in books.Fights.Where(fight => fight.IsOpen))
        {
            Settle(fight, books);
        }

        foreach (var purchase in books.Purchases.Where(purchase => purchase.IsOpen))
        {
            Settle(purchase, books);
        }
    }

    private void Settle(ArenaBooks.Fight fight, ArenaBooks books)
    {
        if (fight.TxId is not { } id || Find(id) is not { } execution)
        {
            fight.Status = IsOver(fight.Block) ? BattleStatus.EXPIRED
                : fight.TxId is null ? BattleStatus.TOKEN_ISSUED
                : BattleStatus.TRACKING;
        }
        else if (execution.Fail)
        {
            fight.Status = BattleStatus.TX_FAILED;
        }
        else if (books.Fights.Exists(other => other.TxId == id && other.Status is BattleStatus.SUCCESS))
        {
            fight.Status = BattleStatus.DUPLICATE_TRANSACTION;
        }
        else if (ActionOf<Battle>(execution) is not { } battle)
        {
            fight.Status = BattleStatus.NOT_FOUND_BATTLE_ACTION;
        }
        else if (battle.Memo != fight.Token || battle.MyAvatarAddress != fight.Hero || battle.EnemyAvatarAddress != fight.Offer.Opponent)
        {
            fight.Status = BattleStatus.INVALID_BATTLE;
        }
        else
        {
            var results = net.Now().GetAccountState(Addresses.Battle.Derive($"{battle.ArenaProvider}"));
            fight.IsVictory = new ArenaResult(results.GetState(ArenaResult.DeriveAddress(fight.Hero, execution.TxId))!).IsVictory;
            fight.Status = BattleStatus.SUCCESS;
        }
    }

    private void Settle(ArenaBooks.Purchase purchase, ArenaBooks books)
    {
        if (Find(purchase.TxId) is not { } execution)
        {
            purchase.Status = IsOver(purchase.Block) ? PurchaseStatus.TX_FAILED
                : net.Chain.GetStatus(purchase.TxId) is TxStatus.STAGING ? PurchaseStatus.TRACKING
                : PurchaseStatus.PENDING;
            return;
        }

        var arena = net.Keys[Role.Arena].Address;
        var gold = net.Now().GetGoldCurrency();
        var isOwn = net.Chain.GetTransaction(purchase.TxId).Signer == net.Now().GetAvatarState(purchase.Hero)?.AgentAddress;
        var payments = !isOwn ? null
            : ActionOf<TransferAssets>(execution)?.Recipients
                ?? (ActionOf<TransferAsset>(execution) is { } single ? [(single.Recipient, single.Amount)] : null);
        purchase.AmountPaid = execution.Fail
            ? null
            : payments?.Where(payment => payment.Recipient == arena && payment.Amount.Currency == gold)
                .Sum(payment => payment.Amount.ToDecimal());
        purchase.Status =
            execution.Fail ? PurchaseStatus.TX_FAILED
            : payments is null ? PurchaseStatus.NOT_FOUND_TRANSFER_ASSETS_ACTION
            : books.Purchases.Exists(other => other.TxId == purchase.TxId
                && other.Status is PurchaseStatus.SUCCESS) ? PurchaseStatus.DUPLICATE_TRANSACTION
            : payments.TrueForAll(payment => payment.Recipient != arena) ? PurchaseStatus.INVALID_RECIPIENT
            : purchase.AmountPaid < purchase.Price ? PurchaseStatus.INSUFFICIENT_PAYMENT
            : PurchaseStatus.SUCCESS;
    }

    private bool IsOver(long since) => net.Chain.Tip.Index > since + Patience;

    private TxExecution? Find(TxId id) => net.Chain.GetTxExecution(id);

    private T? ActionOf<T>(TxExecution execution)
        where T : class =>
            net.Chain.GetTransaction(execution.TxId).Actions.Select(action => Loader.LoadAction(0, action)).OfType<T>().FirstOrDefault();
}
