namespace Velmora.LocalNet;

using Velmora.Files;
using Velmora.Rpc;

/// <summary>
/// Tells whoever has started the program how things are: a person in sentences, a game in words that it understands. What else is said goes
/// to the standard error, as a log.
/// </summary>
internal static class Speaker
{
    /// <summary>Whether a game listens.</summary>
    public static bool IsHeardByGame { get; set; }

    public static void Greet(NetworkGreeting greeting) =>
        Console.WriteLine(IsHeardByGame ? new NetworkWord(Greeting: greeting).ToLine() : greeting.ToLine());

    /// <summary>Whoever starts a network by hand may have changed the game since this one began.</summary>
    public static void GreetFromBefore(NetworkGreeting greeting)
    {
        Greet(greeting);
        if (!IsHeardByGame)
        {
            Console.Error.WriteLine(
                "A network runs here already and goes on as it is. New tables and a new program count once it has ended: "
                    + "close all games, also those of friends, end each command that keeps it running, and start again.");
        }
    }

    /// <summary>The game moves its bar by these words, and waits for as long as they come.</summary>
    public static void TellProgress(long height, long count)
    {
        if (height % 200 != 0 || height > count)
        {
            return;
        }

        if (IsHeardByGame)
        {
            Tell(new(Progress: (float)height / count));
        }
        else
        {
            Console.Error.WriteLine($"{height} of {count} first blocks");
        }
    }

    /// <summary>The last word of a program that ends.</summary>
    public static void Fail(Exception e)
    {
        var isIncomplete = DamagedDataException.IsOfProgram(e);
        var text = (isIncomplete
            ? $"A file of the game is missing or damaged. Unpack the game anew: the heroes are kept elsewhere and are safe. {e.GetBaseException().Message}"
            : e.Message).ReplaceLineEndings(" ");
        Console.Error.WriteLine(text);
        var trouble = isIncomplete ? Trouble.Incomplete : e.FindTrouble();
        Tell(new(Trouble: trouble, Farewell: text, DamagedWorld: (e as DamagedDataException)?.Folder));
    }

    /// <summary>Only a game hears it.</summary>
    public static void Tell(NetworkWord word)
    {
        if (IsHeardByGame)
        {
            Console.WriteLine(word.ToLine());
        }
    }
}
