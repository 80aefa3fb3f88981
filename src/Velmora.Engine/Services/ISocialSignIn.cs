namespace Velmora.Engine;

/// <summary>Who somebody is elsewhere, and what proves it.</summary>
public sealed record SocialAccount(string Email, string IdToken);

/// <summary>Signs in with an account that the player has elsewhere.</summary>
public interface ISocialSignIn
{
    /// <summary>The account at the given provider, or nothing when the player has turned back.</summary>
    Task<SocialAccount?> SignIn(string provider);
}

/// <summary>Answers with the accounts it was given; without any, nobody is signed in.</summary>
public sealed class RecordingSocialSignIn : ISocialSignIn
{
    public Dictionary<string, SocialAccount> Accounts { get; } = [];

    public Task<SocialAccount?> SignIn(string provider) => Task.FromResult(Accounts.GetValueOrDefault(provider));
}
