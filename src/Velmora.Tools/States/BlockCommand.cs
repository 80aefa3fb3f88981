/*
 * Builds the command that prints a block: a header line, each transaction with the exceptions
 * recorded for it, and its actions as trees. Create passes Describe to StateCommand.Read in a
 * callback that runs while the store is open, so the whole text is made in memory and printed
 * after the store is closed. A null text, from a missing chain or block, ends in a refusal with
 * exit code 1.
 */
namespace Velmora.Tools.States;

using System.CommandLine;
using System.Globalization;
using Libzarn.Store;
using Libzarn.Types.Blocks;
using Velmora.Action;

/// <summary>Shows what stands in a block, and which of it has failed.</summary>
public static class BlockCommand
{
    public static Command Create()
    {
        Argument<string> block = new("block") { Description = "Its number or hash; else the newest.", DefaultValueFactory = _ => "-1" };
        var data = StateCommand.DataOption();
        Command command = new("block", "Show the transactions of a block and their actions.") { block, data };
        command.SetReader(data, async result =>
        {
            var told = await StateCommand.Read(
                result.GetValue(data)!, result.GetValue(block)!,
                (store, _, hash) => Task.FromResult(store.ContainsBlock(hash) ? Describe(store, hash) : null));
            if (told is null)
            {
                return StateCommand.RefuseToRead(result.GetValue(data)!, "There is no such block.");
            }

            Console.Write(told);
            return 0;
        });
        return command;
    }

    public static string Describe(IStore store, BlockHash hash)
    {
        var block = store.GetBlock(hash)!;
        using StringWriter output = new(CultureInfo.InvariantCulture);
        output.WriteLine($"Block {block.Index} {hash} of {block.Timestamp:u}");
        foreach (var tx in block.Transactions)
        {
            // Without a stored execution or names this is empty, and the line below is just "id by
            // signer"; with two names it reads "id by signer failed: A failed: B".
            var failures = store.GetTxExecution(hash, tx.Id)?.ExceptionNames?.OfType<string>() ?? [];
            output.WriteLine(string.Join(" failed: ", failures.Prepend($"{tx.Id} by {tx.Signer}")));
            foreach (var action in tx.Actions)
            {
                StateTreeViewItemModel tree = new(action);
                // A text that does not parse as the value's kind is still kept as ValueContent,
                // which Write prints.
                tree.Find($"values/{nameof(CodeRedemption.Code)}")?.SetValueContent("(hidden)"); // one that was refused may still be good
                foreach (var part in tree.Children)
                {
                    StateCommand.Write(part, output, depth: 1, isRecord: false);
                }
            }
        }

        return output.ToString();
    }
}
