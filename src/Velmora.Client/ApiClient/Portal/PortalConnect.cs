namespace Velmora.ApiClient.Portal;

using Libzarn.Crypto;
using Velmora.Multizarnary;

/// <summary>The portal where players have their accounts.</summary>
public sealed class PortalConnect(string? url)
{
    public string PortalUrl { get; } = url ?? string.Empty;

    public bool HasAccessToken => false;

    public void OpenPortalRewardUrl()
    {
    }

    /// <summary>The account that belongs to the sign-in, or nothing for a newcomer.</summary>
    public Task<Address?> SendGoogleIdTokenAsync(string idToken) => Task.FromResult<Address?>(null);

    public Task<Address?> SendAppleIdTokenAsync(string idToken) => Task.FromResult<Address?>(null);

    /// <summary>Signs in as the last time, without asking the player.</summary>
    public Task<(string? Email, string? IdToken, Address? Address)> GetTokensSilentlyAsync() => Task.FromResult<(string?, string?, Address?)>(default);

    /// <summary>Whether the portal knows the player as the owner of this account.</summary>
    public Task<bool> CheckTokensAsync(Address address) => Task.FromResult(false);

    /// <summary>Asks for a patron. He comes over the chain.</summary>
    public Task<bool> RequestPledge(ZarnId zarnId, Address address) => Task.FromResult(false);

    public Task<ReferralResult?> GetReferralInformation() => Task.FromResult<ReferralResult?>(null);

    /// <summary>Nothing when the code was taken.</summary>
    public Task<RequestResult?> EnterReferralCode(string referralCode) => Task.FromResult<RequestResult?>(new());
}
