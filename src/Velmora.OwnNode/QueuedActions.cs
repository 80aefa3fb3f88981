namespace Velmora.OwnNode;

using Tagvex;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Files;

/// <summary>What the player has done and no transaction carries yet stands in a file until the next start.</summary>
internal static class QueuedActions
{
    private static readonly Codec Codec = new();

    private static string File => Platform.GetPersistentDataPath("queued_actions.dat");

    /// <summary>Behind those that are kept already.</summary>
    public static void Keep(IReadOnlyList<ActionBase> actions)
    {
        if (actions.Count == 0)
        {
            return;
        }

        PrivateFile.Write(File, Codec.Encode(new List(Read().Concat(actions.Select(action => action.PlainValue)))));
    }

    public static List<ActionBase> Take()
    {
        var loader = new QMActionLoader();
        List<ActionBase> actions =
            [.. Read().Select(kept => Stored.Read(kept, kept => (ActionBase)loader.LoadAction(0, kept))).OfType<ActionBase>()];
        PrivateFile.Delete(File);
        return actions;
    }

    private static IEnumerable<IValue> Read() =>
        Stored.ReadFile(
            File, content => (List)Codec.Decode(content), () => QmDebug.LogWarning($"The actions in {File} are damaged, and are not sent."))
            ?? [];
}
