namespace Velmora.ApiClient.Portal;

using Velmora.Engine;

/// <summary>How the player has signed in on this machine before.</summary>
public static class SigninContext
{
    private const string Social = "LatestSignedInSocialType", Import = "HasSignedWithKeyImport";

    public enum SocialType
    {
        Google,
        Apple,
        Twitter,
        Discord,
    }

    public static bool HasLatestSignedInSocialType => Known.Has(Social);

    public static SocialType? LatestSignedInSocialType => HasLatestSignedInSocialType ? (SocialType)Known.GetInt(Social) : null;

    public static bool HasSignedWithKeyImport => Known.GetInt(Import) == 1;

    private static IPreferences Known => EngineHost.Current.Services.Preferences;

    public static void SetLatestSignedInSocialType(SocialType type) => Known.Set(Social, (int)type);

    public static void SetHasSignedWithKeyImport(bool value) => Known.Set(Import, value ? 1 : 0);

    public static void Forget()
    {
        Known.Delete(Social);
        Known.Delete(Import);
    }
}
