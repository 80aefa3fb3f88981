namespace Velmora.LocalNet.Services;

using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Microsoft.AspNetCore.Mvc;
using Velmora.Action;
using Velmora.Model.State;
using Velmora.Module;
using static Velmora.LocalNet.Services.PortalAccounts;

/// <summary>Where players have accounts, where a new one finds his patron, and where friends are brought along.</summary>
internal sealed class Portal : IWebService
{
    private const int Failed = 1000, AccessExpired = 3001, RefreshExpired = 3003, AlreadyInvited = 4001;

    /// <summary>In crystals: for both at once, and once more for the friend who has come so far.</summary>
    public const int FriendReward = 200, LevelReward = 100, RequiredLevel = 10;

    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        web.MapGet("/portal/earn", () => Use(accounts => Results.Text(EarningsPage.Write(net, accounts), "text/html")));
        web.MapGet("/portal/mobile-signin", (string clientSecret) => Results.Text(EarningsPage.WriteSignIn(clientSecret), "text/html"));
        var portal = web.MapGroup("/portal/api");
        portal.MapPost("/auth/code", (string clientSecret) => Use(accounts => Results.Ok(new { code = accounts.NewCode(clientSecret) })));
        portal.MapPost("/auth/token", ([FromForm] string clientSecret, [FromForm] string code) => Use(accounts =>
            accounts.UseCode(clientSecret, code)
                ? Results.Ok(accounts.SignIn($"browser {clientSecret}"))
                : Refuse(401, Failed, "This code is used up."))).DisableAntiforgery();
        foreach (var kind in new[] { "google", "apple" })
        {
            portal.MapPost($"/auth/login/{kind}", (Login login) => Use(accounts =>
                string.IsNullOrWhiteSpace(login.IdToken)
                    ? Refuse(400, Failed, "Nobody signs in.")
                    : Results.Ok(accounts.SignIn($"{kind} {login.IdToken}"))));
        }

        portal.MapPost("/auth/mobile/refresh", ([FromForm] string refreshToken) => Use(accounts =>
            accounts.All.Find(known => known.Refresh == DigestOf(refreshToken) && known.RefreshUntil > DateTimeOffset.UtcNow) is { } account
                ? Results.Ok(accounts.Renew(account))
                : Refuse(401, RefreshExpired, "Sign in again."))).DisableAntiforgery();

        portal.MapPost(
            "/account/mobile/contract", (HttpRequest request, [FromForm] string address) => ForAccount(request, (accounts, account) =>
            {
                if (account.Address is { } linked && linked != new Address(address))
                {
                    return Refuse(400, Failed, "This sign-in belongs to another account.");
                }

                account.Address = new(address);
                return Results.Ok(new { txId = Contract(accounts, address) });
            })).DisableAntiforgery();
        portal.MapPost("/account/mobile/contract/address", ([FromForm] string address) =>
            Use(accounts => Results.Ok(new { txId = Contract(accounts, address) }))).DisableAntiforgery();

        portal.MapGet("/invitations/mobile/referral", (HttpRequest request) => ForAccount(request, (_, account) => Results.Ok(new
        {
            referralCode = account.ReferralCode,
            inviterReward = FriendReward,
            inviteeReward = FriendReward,
            requiredLevel = RequiredLevel,
            inviteeLevelReward = LevelReward,
            isRegistered = account.Inviter is not null,
            referralUrl = $"{net.HttpBase}portal/earn",
        })));
        portal.MapPost(
            "/invitations/mobile/referral",
            (HttpRequest request, [FromForm] string referralCode) => ForAccount(request, (accounts, account) =>
            {
                // Whoever has several sign-ins for his account is still one player.
                if (accounts.All.Exists(known => known.Inviter is not null && known.Address == account.Address))
                {
                    return Refuse(400, AlreadyInvited, "Somebody has brought you already.");
                }

                if (accounts.All.Find(known => known.ReferralCode.Equals(referralCode.Trim(), StringComparison.OrdinalIgnoreCase))
                        is not { Address: { } inviter } friend
                    || friend == account
                    || account.Address is null
                    || account.Address == inviter)
                {
                    return Refuse(400, Failed, "Nobody has this code.");
                }

                account.Inviter = friend.Name;
                account.AwaitsHero = true;
                RewardGrowth(accounts, account);
                return Results.Ok(new { title = "Welcome", message = string.Empty, resultCode = 0 });
            })).DisableAntiforgery();

        net.Follow(web, block => Use(accounts =>
        {
            var signers = block.Evaluations.Select(evaluation => evaluation.Context.Signer).ToHashSet();
            foreach (var account in accounts.All.Where(
                account => account is { Inviter: not null, IsGrownUp: false, Address: { } address } && signers.Contains(address)))
            {
                RewardGrowth(accounts, account);
            }

            return Results.Empty;
        }));

        IResult Use(Func<PortalAccounts, IResult> answer) => net.Memory.Use(answer);

        IResult ForAccount(HttpRequest request, Func<PortalAccounts, Account, IResult> answer) => Use(accounts =>
        {
            var token = DigestOf(
                request.Headers.Authorization.ToString().Replace("Bearer ", string.Empty, StringComparison.OrdinalIgnoreCase));
            return accounts.All.Find(known => known.Access == token && known.AccessUntil > DateTimeOffset.UtcNow) is { } account
                ? answer(accounts, account)
                : Refuse(401, AccessExpired, "Sign in again.");
        });

        // Whoever asks again hears of the first request, as long as the chain knows of it.
        string Contract(PortalAccounts accounts, string address)
        {
            var agent = new Address(address);
            var key = agent.ToHex();
            return accounts.Contracts.TryGetValue(key, out var asked)
                && net.Chain.GetStatus(TxId.FromHex(asked)) is TxStatus.STAGING or TxStatus.SUCCESS
                ? asked
                : accounts.Contracts[key] = net.Newcomers.Welcome(agent).ToString();
        }

        void RewardGrowth(PortalAccounts accounts, Account account)
        {
            var address = account.Address!.Value;
            var heroes = HeroesOf(address);
            if (account.AwaitsHero && heroes.Count > 0)
            {
                account.AwaitsHero = false;
                var inviter = accounts.All.Find(known => known.Name == account.Inviter)!;
                Reward(inviter.Address!.Value, FriendReward, "you have brought a friend");
                Reward(address, FriendReward, "a friend has brought you");
            }

            if (heroes.Exists(hero => hero.Level >= RequiredLevel))
            {
                account.IsGrownUp = true;
                Reward(address, LevelReward, $"a hero has reached level {RequiredLevel}");
            }
        }

        List<AvatarState> HeroesOf(Address account) =>
            net.Now().GetAgentState(account) is { } agent ? [.. net.Now().GetHeroes(agent.AvatarAddresses.Values)] : [];

        // The player's strongest hero is told by mail.
        void Reward(Address account, int crystals, string why)
        {
            List<MintAssets.MintSpec> specs = [new(account, Currencies.Crystal * crystals, null)];
            if (HeroesOf(account).MaxBy(hero => hero.Level) is { } hero)
            {
                specs.Add(new(hero.Address, null, null));
            }

            Gifts.Give(net, account, $"{crystals} crystals: {why}", new MintAssets(specs, "friend"));
        }
    }

    private static IResult Refuse(int status, int resultCode, string message) =>
        Results.Json(new { title = "The portal", message, resultCode }, statusCode: status);

    private sealed record Login(string? IdToken);
}
