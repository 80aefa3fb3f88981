namespace Velmora;

/// <summary>Gives a property its name on the command line, where it stands after two dashes.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class CommandLineOptionAttribute(string name, string help = "") : Attribute
{
    public string Name => name;

    public string Help => help;

    /// <summary>One letter, after one dash.</summary>
    public char Short { get; init; }
}
