namespace Velmora.LocalNet.Services;

using System.Security.Cryptography;
using System.Text;
using Libzarn.Crypto;

/// <summary>Who has an account at the portal. What opens one is kept only as its digest.</summary>
internal sealed class PortalAccounts
{
    private static readonly TimeSpan AccessLife = TimeSpan.FromHours(1), RefreshLife = TimeSpan.FromDays(30);

    public List<Account> All { get; init; } = [];

    /// <summary>The transaction that asked for an account's patron, by its address.</summary>
    public Dictionary<string, string> Contracts { get; init; } = [];

    /// <summary>The digest of the code that each device may use once, by the digest of its secret.</summary>
    public Dictionary<string, string> Codes { get; init; } = [];

    public string NewCode(string clientSecret)
    {
        var code = NewSecret(16);
        Codes[DigestOf(clientSecret)] = DigestOf(code);
        return code;
    }

    public bool UseCode(string clientSecret, string code) =>
        Codes.TryGetValue(DigestOf(clientSecret), out var known) && known == DigestOf(code) && Codes.Remove(DigestOf(clientSecret));

    /// <summary>Each sign-in replaces the tokens of the last.</summary>
    public Tokens SignIn(string identity)
    {
        var name = DigestOf(identity);
        if (All.Find(known => known.Name == name) is not { } account)
        {
            All.Add(account = new(name, NewSecret(8).ToUpperInvariant()));
        }

        return Renew(account);
    }

    public Tokens Renew(Account account)
    {
        var tokens = new Tokens(NewSecret(32), NewSecret(32), account.Address?.ToString() ?? string.Empty);
        account.Access = DigestOf(tokens.AccessToken);
        account.AccessUntil = DateTimeOffset.UtcNow + AccessLife;
        account.Refresh = DigestOf(tokens.RefreshToken);
        account.RefreshUntil = DateTimeOffset.UtcNow + RefreshLife;
        return tokens;
    }

    public static string DigestOf(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    private static string NewSecret(int length) => RandomNumberGenerator.GetHexString(length, lowercase: true);

    internal sealed record Tokens(string AccessToken, string RefreshToken, string Address);

    internal sealed record Account(string Name, string ReferralCode)
    {
        public Address? Address { get; set; }

        public string? Access { get; set; }

        public DateTimeOffset AccessUntil { get; set; }

        public string? Refresh { get; set; }

        public DateTimeOffset RefreshUntil { get; set; }

        /// <summary>The one who has brought this player.</summary>
        public string? Inviter { get; set; }

        /// <summary>Both are rewarded once this player has a hero: anybody can invent accounts.</summary>
        public bool AwaitsHero { get; set; }

        public bool IsGrownUp { get; set; }
    }
}
