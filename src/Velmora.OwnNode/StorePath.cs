namespace Velmora.OwnNode;

/// <summary>Where the chain lies unless an option says otherwise.</summary>
public static class StorePath
{
    private static readonly bool IsPhone = OperatingSystem.IsAndroid() || OperatingSystem.IsIOS();

    public enum Env
    {
        Production,
        Development,
    }

    public static string GetDefaultStoragePath(Env env = Env.Production) => IsPhone
        ? Platform.GetPersistentDataPath("DefaultStorage")
        : Path.Combine(GetPrefixPath(), env == Env.Development ? "Zq_dev" : "Zq");

    public static string GetPrefixPath() => IsPhone
        ? Platform.GetPersistentDataPath("orrivane")
        : Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "orrivane");
}
