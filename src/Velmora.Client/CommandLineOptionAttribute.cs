namespace Velmora;

/// <summary>Gives a property its name on the command line, where it stands after two dashes.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class CommandLineOptionAttribute(string name, string help = "") : Attribute
{
    public string Name => name;

    public string Help => help;

    /// <summary>Why the option has no effect on the command line and its help is silent about it; null for all others.</summary>
    public string? Idle { get; init; }

    /// <summary>One letter, after one dash.</summary>
    public char Short { get; init; }
}
