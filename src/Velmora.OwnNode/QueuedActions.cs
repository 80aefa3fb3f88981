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
        List<ActionBase> actions = [.. Read().Select(action => (ActionBase)loader.LoadAction(0, action))];
        System.IO.File.Delete(File);
        return actions;
    }

    private static IEnumerable<IValue> Read() =>
        System.IO.File.Exists(File) && System.IO.File.ReadAllBytes(File) is { Length: > 0 } bytes ? (List)Codec.Decode(bytes) : [];
}
