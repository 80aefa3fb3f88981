namespace Velmora.Dispatch.Transfers;

using Velmora.Action;
using Velmora.Action.Garages;
using Velmora.Model.Mail;
using Velmora.Renderers;
using Velmora.State;
using static Velmora.Dispatch.ActionHandler;

internal static class ClaimRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Any<ClaimItems>(Concerns, Receive), Render.Any<GrantItems>(Concerns, Receive),
        Render.Any<UnloadFromMyGarages>(Concerns, Unload),
    ];

    private static bool Concerns<T>(ActionEvaluation<T> evaluation)
        where T : TokenClaim => evaluation.Exception is null && evaluation.Action.ClaimData.Any(claim => IsHero(claim.address));

    private static bool Concerns(ActionEvaluation<UnloadFromMyGarages> evaluation) =>
        evaluation.Exception is null && (IsHero(evaluation.Action.RecipientAvatarAddr)
            || evaluation.Action.FungibleAssetValues?.Any(
                value => IsHero(value.BalanceAddr) || value.BalanceAddr == States.Instance.AgentState?.Address)
                == true);

    /// <summary>Tokens of money have become money, all others things.</summary>
    private static async Task Receive<T>(ActionEvaluation<T> evaluation)
        where T : TokenClaim
    {
        await UpdateBalancesAsync(evaluation, [.. evaluation.Action.ClaimData
            .Where(claim => IsHero(claim.address)).SelectMany(claim => claim.fungibleAssetValues).Select(token => token.Currency)
            .Where(Currencies.IsWrappedCurrency).Select(Currencies.GetUnwrappedCurrency)]);
        await UpdateCurrentAvatarStateAsync(evaluation);
        Delivery.Find<ClaimItemsMail>(evaluation.BlockIndex, evaluation.Action.Memo, mail => mail.Memo);
    }

    private static async Task Unload(ActionEvaluation<UnloadFromMyGarages> evaluation)
    {
        await UpdateBalancesAsync(evaluation, [.. evaluation.Action.FungibleAssetValues?.Select(value => value.Value.Currency) ?? []]);
        await UpdateCurrentAvatarStateAsync(evaluation);
        if (IsHero(evaluation.Action.RecipientAvatarAddr))
        {
            Delivery.Find<UnloadFromMyGaragesRecipientMail>(evaluation.BlockIndex, evaluation.Action.Memo, mail => mail.Memo);
        }
    }
}
