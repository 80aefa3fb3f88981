namespace Velmora.Dispatch.Transfers;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Game;
using Velmora.Model.Mail;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class AssetRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Any<TransferAsset>(
            evaluation => Concerns(evaluation, [evaluation.Action.Recipient]),
            evaluation => Tell(evaluation, evaluation.Action.Sender, [(evaluation.Action.Recipient, evaluation.Action.Amount)])),
        Render.Any<TransferAssets>(
            evaluation => Concerns(evaluation, evaluation.Action.Recipients.Select(share => share.Recipient)),
            evaluation => Tell(evaluation, evaluation.Action.Sender, evaluation.Action.Recipients)),
        Render.Any<MintAssets>(
            evaluation => evaluation.Exception is null && evaluation.Action.MintSpecs?.Any(spec => IsMine(spec.Recipient)) == true,
            Receive),
    ];

    private static bool Concerns<T>(ActionEvaluation<T> evaluation, IEnumerable<Address> recipients)
        where T : ActionBase =>
            evaluation.Exception is null && (evaluation.Signer == States.Instance.AgentState?.Address || recipients.Any(IsMine));

    /// <summary>Whether this account takes the money for tickets and other opponents.</summary>
    private static bool IsArena(Address address) => RxProps.OperationAccountAddress is { } payee && address == new Address(payee);

    private static bool IsMine(Address address) => address == States.Instance.AgentState?.Address || IsHero(address);

    private static async Task Tell<T>(
        ActionEvaluation<T> evaluation, Address sender, IReadOnlyList<(Address Recipient, FungibleAssetValue Amount)> shares)
        where T : ActionBase
    {
        var account = States.Instance.AgentState!.Address;
        await UpdateAgentStateAsync(evaluation);
        foreach (var (recipient, amount) in shares)
        {
            if (sender == account)
            {
                if (!IsArena(recipient)) // the arena shows itself what was bought there
                {
                    OneLineSystem.Announce("UI_TRANSFERASSET_NOTIFICATION_SENDER", amount, recipient);
                }
            }
            else if (recipient == account && $"{sender}" == Game.Instance.CommandLineOptions.PlayToEarnSender)
            {
                OneLineSystem.Announce("UI_PLAYTOEARN_NOTIFICATION_FORMAT", amount);
            }
            else if (IsMine(recipient))
            {
                await UpdateBalancesAsync(evaluation, [amount.Currency]);
                OneLineSystem.Announce("UI_TRANSFERASSET_NOTIFICATION_RECIPIENT", amount, sender);
            }
        }
    }

    /// <summary>What the operator gives; a hero who is named among the recipients has a letter about it.</summary>
    private static async Task Receive(ActionEvaluation<MintAssets> evaluation)
    {
        var specs = evaluation.Action.MintSpecs!.Where(spec => IsMine(spec.Recipient)).ToArray();
        await UpdateBalancesAsync(evaluation, [.. specs.Select(spec => spec.Assets?.Currency).OfType<Currency>()]);
        if (specs.Any(spec => IsHero(spec.Recipient)))
        {
            await UpdateCurrentAvatarStateAsync(evaluation);
            Delivery.Find<UnloadFromMyGaragesRecipientMail>(evaluation.BlockIndex, evaluation.Action.Memo, mail => mail.Memo);
        }
    }
}
