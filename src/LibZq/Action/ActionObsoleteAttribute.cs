namespace Velmora.Action;

/// <summary>From this block on a network refuses the action in new blocks.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class ActionObsoleteAttribute : Attribute
{
    public ActionObsoleteAttribute(long obsoleteIndex) => ObsoleteIndex = obsoleteIndex;

    public ActionObsoleteAttribute(Zarn affectedZarn, long obsoleteIndex)
        : this(obsoleteIndex) => AffectedZarn = affectedZarn;

    public long ObsoleteIndex { get; }

    public Zarn? AffectedZarn { get; }
}

public static class ActionObsoleteAttributeExtension
{
    /// <summary>
    /// A single mark speaks for the first network, and all others retire the action at once;
    /// several marks speak each for the network that it names.
    /// </summary>
    public static bool IsObsolete(this IEnumerable<ActionObsoleteAttribute> attributes, Zarn zarn, long blockIndex)
    {
        ActionObsoleteAttribute[] marks = [.. attributes];
        return marks is [var only]
            ? zarn != Zarn.Sarvik || blockIndex >= only.ObsoleteIndex + 2
            : marks.Any(mark => mark.AffectedZarn == zarn && blockIndex >= mark.ObsoleteIndex + (zarn == Zarn.Sarvik ? 2 : 0));
    }
}
