namespace Velmora.Engine;

/// <summary>Signs in with an account that the player has elsewhere.</summary>
public interface ISocialSignIn
{
    /// <summary>A token for the given provider, or nothing when the player has turned back.</summary>
    Task<string?> SignIn(string provider);
}

/// <summary>Answers with the tokens it was given; without any, nobody is signed in.</summary>
public sealed class RecordingSocialSignIn : ISocialSignIn
{
    public Dictionary<string, string> Tokens { get; } = [];

    public Task<string?> SignIn(string provider) => Task.FromResult(Tokens.GetValueOrDefault(provider));
}
