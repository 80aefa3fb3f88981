namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Writes enumerations, for those who keep their members elsewhere.</summary>
public static class EnumGenerator
{
    public static List<string> EnumToList<T>(T value)
        where T : struct, Enum => [.. Enum.GetNames(value.GetType())];

    /// <summary>Writes a source file with an enumeration of the same name and these members. An older file gives way.</summary>
    /// <returns>Where the file lies.</returns>
    public static string Generate<T>(T value, IEnumerable<string> names)
        where T : struct, Enum
    {
        var name = value.GetType().Name;
        var file = EngineHost.Current.Services.Paths.Persistent.Join($"{name}.cs");
        File.WriteAllLines(file, [$"public enum {name}", "{", .. names.Select(member => $"    {member},"), "}"]);
        return file;
    }
}
