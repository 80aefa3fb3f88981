namespace Velmora.Delegation;

using Tagvex.Types;
using Velmora.Action;

/// <summary>The name and the version that many records begin with.</summary>
internal static class StateHeader
{
    /// <summary>Returns the version; a record of another kind, or of a time to come, is refused.</summary>
    public static int Read(List serialized, string typeName, int latestVersion)
    {
        if (serialized is not [Text name, Integer version, ..] || name != typeName)
        {
            throw new InvalidCastException();
        }

        return version.Value <= latestVersion ? version : throw new FailedLoadStateException("Un-deserializable state.");
    }
}
