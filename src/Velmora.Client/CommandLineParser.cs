namespace Velmora;

using System.CommandLine;
using System.Globalization;
using System.Reflection;
using Velmora.ApiClient;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>
/// Reads the command line into classes whose properties carry the names of the options. A program parses its own command line once, when it
/// starts.
/// </summary>
public static class CommandLineParser
{
    private static readonly Dictionary<PropertyInfo, Option<string[]>> Known =
        OptionsOf<CommandLineOptions>()
            .Concat(OptionsOf<QelUrl>())
            .ToDictionary(known => known.Property, known => Make(known.Property, known.Option));

    private static readonly RunLocal<Line> Own = new(() => new());

    /// <summary>The options that a program's command offers.</summary>
    public static IEnumerable<Option> Options => Known.Values;

    /// <summary>What the program was started with.</summary>
    public static ParseResult Given
    {
        get => Own.Value.Parsed;
        set => Own.Value.Parsed = value;
    }

    /// <summary>Parses a command line. Unknown options are passed over.</summary>
    public static ParseResult Parse(params string[] arguments)
    {
        RootCommand command = new() { TreatUnmatchedTokensAsErrors = false };
        foreach (var option in Options)
        {
            command.Options.Add(option);
        }

        return command.Parse(arguments);
    }

    /// <summary>Null when an option cannot be read. The log then names the option, but never its value.</summary>
    /// <param name="given">What the program was started with when it is not given.</param>
    /// <param name="into">What holds wherever the command line says nothing.</param>
    public static T? GetCommandLineOptions<T>(ParseResult? given = null, T? into = null)
        where T : class, new()
    {
        given ??= Given;
        QmDebug.Log($"[CommandLineParser] GetCommandLineOptions<{typeof(T).Name}> invoked with {string.Join(' ', WithoutSecrets(given))}");
        if (given.Errors is [_, ..] errors)
        {
            QmDebug.Log($"The command line cannot be read: {string.Join(' ', errors.Select(error => error.Message))}");
            return null;
        }

        var result = into ?? new T();
        foreach (var (property, _) in OptionsOf<T>())
        {
            if (given.GetResult(Known[property]) is { Implicit: false } found
                && TryRead(property.PropertyType, ValuesOf(found), out var read))
            {
                property.SetValue(result, read);
            }
        }

        return result;
    }

    public static IEnumerable<(PropertyInfo Property, CommandLineOptionAttribute Option)> OptionsOf<T>() =>
        from property in typeof(T).GetProperties()
        let option = property.GetCustomAttribute<CommandLineOptionAttribute>()
        where option is not null
        select (property, option);

    private static Option<string[]> Make(PropertyInfo property, CommandLineOptionAttribute named)
    {
        Option<string[]> option = new($"--{named.Name}", named.Short == default ? [] : [$"-{named.Short}"])
        {
            Description = named.Help,
            Hidden = named.Idle is not null,
            HelpName = property.PropertyType == typeof(bool) ? "true|false"
                : property.PropertyType == typeof(string) || property.PropertyType == typeof(IReadOnlyList<string>) ? "TEXT"
                : "NUMBER",
            Arity = ArgumentArity.ZeroOrMore, AllowMultipleArgumentsPerToken = true,
        };
        option.Validators.Add(result =>
        {
            var type = property.PropertyType;
            var values = ValuesOf(result);
            if (!TryRead(type, values, out _))
            {
                result.AddError(
                    $"{option.Name} takes {(type == typeof(string) ? "a value" : type == typeof(double) ? "a number" : "a whole number")}.");
            }
            else if (property.Name == nameof(CommandLineOptions.Language)
                && values[0].Length > 0 && !(LanguageTypeMapper.TryFind(values[0], out var language) && language.IsOffered()))
            {
                result.AddError($"{option.Name} takes one of: {LanguageTypeMapper.All}.");
            }
            else if (property.Name == nameof(CommandLineOptions.KeyStorePath) && File.Exists(values[0]))
            {
                result.AddError($"{option.Name} takes a folder, not a file.");
            }
        });
        return option;
    }

    private static string[] ValuesOf(System.CommandLine.Parsing.SymbolResult result) => [.. result.Tokens.Select(token => token.Value)];

    private static IEnumerable<string> WithoutSecrets(ParseResult given)
    {
        string[] tokens = [.. given.Tokens.Select(token => token.Value)];
        return tokens.Where((token, i) => !IsSecret(token) && (i == 0 || !IsSecret(tokens[i - 1])));
    }

    private static bool IsSecret(string token) =>
        token == "--deep-link" || token.Contains("private", StringComparison.OrdinalIgnoreCase);

    private static bool TryRead(Type type, string[] values, out object? read)
    {
        read = type == typeof(bool) ? values is not ["false"]
            : type == typeof(IReadOnlyList<string>) ? values
            : values is not [var value, ..] ? null
            : type == typeof(string) ? value
            : type == typeof(double)
                ? double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null
            : int.TryParse(value, CultureInfo.InvariantCulture, out var whole) ? whole : null;
        return read is not null;
    }

    private sealed class Line
    {
        public ParseResult Parsed { get; set; } = Parse();
    }
}
