namespace Velmora.LocalNet.Services;

using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

/// <summary>
/// A field that is asked for, with what it is asked with and what of it. Whoever asks may leave out what he gets all the same.
/// </summary>
internal sealed partial record Question(string Name, IReadOnlyDictionary<string, JsonNode?> Arguments, IReadOnlyList<Question> Fields)
{
    /// <summary>Far more than anybody asks for, and far less than ends the program.</summary>
    private const int MostDepth = 100;

    private const int MostLength = 100_000;

    public T Get<T>(string argument) =>
        Arguments.GetValueOrDefault(argument) is { } value ? value.GetValue<T>() : throw new FormatException($"{Name} lacks {argument}.");

    public T Get<T>(string argument, T otherwise) => Arguments.GetValueOrDefault(argument) is null ? otherwise : Get<T>(argument);

    /// <summary>Reads a list at once, so that a mistake in it is told as one of the question.</summary>
    public IReadOnlyList<T> GetAll<T>(string argument) => Arguments.GetValueOrDefault(argument) is JsonArray values
        ? [.. values.Select(value => value is null ? throw new FormatException($"{argument} lacks a value.") : value.GetValue<T>())]
        : throw new FormatException($"{Name} lacks {argument}.");

    /// <summary>Reads the fields of one operation.</summary>
    public static IReadOnlyList<Question> Read(string? query, JsonObject? variables)
    {
        if (query is null)
        {
            throw new FormatException("There is no query.");
        }

        if (query.Length > MostLength)
        {
            throw new FormatException("The query is too long.");
        }

        Queue<string> parts = new(Part.Matches(query).Select(part => part.Value));
        var depth = 0;
        if (parts.Any(part => (depth += part is "{" or "[" ? 1 : part is "}" or "]" ? -1 : 0) > MostDepth))
        {
            throw new FormatException("The query goes too deep.");
        }

        while (Next() != "{")
        {
            // the operation's own name and the kinds of its variables
        }

        return Fields();

        string Next() => parts.TryDequeue(out var part) ? part : throw new FormatException("The query ends too early.");

        bool Skip(string part) => parts.TryPeek(out var next) && next == part && parts.TryDequeue(out _);

        List<Question> Fields()
        {
            var fields = new List<Question>();
            while (!Skip("}"))
            {
                var name = Next();
                Dictionary<string, JsonNode?> arguments = [];
                if (Skip("("))
                {
                    while (!Skip(")"))
                    {
                        var argument = Next();
                        arguments[argument] = Next() == ":" ? Value(Next()) : throw new FormatException($"{argument} has no value.");
                    }
                }

                fields.Add(new(name, arguments, Skip("{") ? Fields() : []));
            }

            return fields;
        }

        JsonNode? Value(string part)
        {
            switch (part[0])
            {
                case '[':
                    var list = new JsonArray();
                    while (!Skip("]"))
                    {
                        list.Add(Value(Next()));
                    }

                    return list;
                case '$':
                    return variables?[part[1..]]?.DeepClone();
                case '"':
                case '-' or (>= '0' and <= '9'):
                    return JsonNode.Parse(part);
                default:
                    return part is "null" ? null : part is "true" or "false" ? JsonNode.Parse(part) : JsonValue.Create(part);
            }
        }
    }

    /// <summary>
    /// Commas are white space. A text that does not end is one part all the same: each quotation mark in it would begin the search anew.
    /// </summary>
    [GeneratedRegex("""
        "(?>(?:[^"\\]|\\.)*)"?|[{}()\[\]:]|[^\s,{}()\[\]:"]+
        """)]
    private static partial Regex Part { get; }
}
