namespace Velmora;

using System.Globalization;
using System.Reflection;

/// <summary>Reads a command line into a class whose properties say what they are called there. What nobody knows is passed over.</summary>
public static class CommandLineParser
{
    /// <summary>Nothing when it cannot be read. The log then names the options, but never what was given for them.</summary>
    /// <param name="arguments">Those of this program when they are not given.</param>
    /// <param name="into">What holds wherever the command line says nothing.</param>
    public static T? GetCommandLineOptions<T>(IReadOnlyList<string>? arguments = null, T? into = null)
        where T : class, new()
    {
        arguments ??= Environment.GetCommandLineArgs();
        QmDebug.Log($"[CommandLineParser] GetCommandLineOptions<{typeof(T).Name}> invoked with {string.Join(' ', WithoutSecrets(arguments))}");
        var (result, known, faults) = (into ?? new T(), OptionsOf<T>().ToArray(), new List<string>());
        for (var i = 0; i < arguments.Count; i++)
        {
            var (name, value) = arguments[i].Split('=', 2) is [var left, var right] ? (left, right) : (arguments[i], null);
            if (Array.Find(known, option => IsName(option.Option, name)) is not { Property: { } property })
            {
                continue;
            }

            string[] values = value is null ? [.. arguments.Skip(i + 1).TakeWhile(next => !IsOption(next))] : [value];
            if (TryRead(property.PropertyType, values, out var read))
            {
                property.SetValue(result, read);
            }
            else
            {
                faults.Add(name);
            }
        }

        if (faults.Count == 0)
        {
            return result;
        }

        QmDebug.Log($"These options cannot be read: {string.Join(", ", faults)}\n{string.Join('\n', known.Select(option => $"  --{option.Option.Name}  {option.Option.Help}"))}");
        return null;

        bool IsOption(string argument) => argument.StartsWith("--", StringComparison.Ordinal) || known.Any(option => IsName(option.Option, argument));
    }

    public static IEnumerable<(PropertyInfo Property, CommandLineOptionAttribute Option)> OptionsOf<T>() =>
        from property in typeof(T).GetProperties()
        let option = property.GetCustomAttribute<CommandLineOptionAttribute>()
        where option is not null
        select (property, option);

    private static bool IsName(CommandLineOptionAttribute option, string argument) =>
        argument == $"--{option.Name}" || (option.Short != default && argument == $"-{option.Short}");

    private static IEnumerable<string> WithoutSecrets(IReadOnlyList<string> arguments) => arguments.Where((argument, i) =>
        !IsSecret(argument) && (i == 0 || !IsSecret(arguments[i - 1]) || arguments[i - 1].Contains('=')));

    private static bool IsSecret(string argument) => argument.Contains("private", StringComparison.OrdinalIgnoreCase);

    private static bool TryRead(Type type, string[] values, out object? read)
    {
        read = type == typeof(bool) ? values is not ["false"]
            : type == typeof(IReadOnlyList<string>) ? values
            : values is not [var value, ..] ? null
            : type == typeof(string) ? value
            : type == typeof(double) ? double.TryParse(value, CultureInfo.InvariantCulture, out var number) ? number : null
            : int.TryParse(value, CultureInfo.InvariantCulture, out var whole) ? whole : null;
        return read is not null;
    }
}
