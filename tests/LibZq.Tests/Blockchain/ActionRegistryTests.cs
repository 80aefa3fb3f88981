/*
 * Checks the loader from both sides. Each registered action type is filled with sample values,
 * encoded, decoded, loaded and encoded again, and has to give the same bytes. Values that name no
 * registered type have to be refused with a fixed message.
 */
namespace Velmora.Tests.Blockchain;

using Libzarn.Action.Loader;
using Tagvex;
using Tagvex.Types;
using Velmora.Action;

/// <summary>Covers every action of the game by itself, whoever adds it.</summary>
public class ActionRegistryTests
{
    private static readonly QMActionLoader Loader = new();

    /// <summary>
    /// The ids come from the loader itself, so a new action is covered without a change here.
    /// Ordinal order keeps the list the same under any culture.
    /// </summary>
    public static TheoryData<string> TypeIds => [.. QMActionLoader.Types.Keys.Select(id => ((Text)id).Value).Order(StringComparer.Ordinal)];

    [Theory]
    [MemberData(nameof(TypeIds))]
    public void Comes_back_from_its_plain_value(string typeId)
    {
        foreach (var withOptional in new[] { true, false })
        {
            var action = new Samples(withOptional).Action(QMActionLoader.Types[(Text)typeId]);
            var bytes = new Codec().Encode(action.PlainValue);

            var returned = (ActionBase)Loader.LoadAction(7, new Codec().Decode(bytes));

            Assert.IsType(action.GetType(), returned);
            // Comparing bytes needs no equality on the actions, and shows any field that loading
            // drops or alters.
            Assert.Equal(bytes, new Codec().Encode(returned.PlainValue));
        }
    }

    [Fact]
    public void Nothing_else_is_an_action()
    {
        var known = (Text)QMActionLoader.Types.Keys.First();
        // Near misses too: a real id in capitals, which needs an id with a small letter in it, and
        // the same id as bytes instead of text.
        IValue[] strangers =
        [
            new List(),
            Dictionary.Empty,
            Dictionary.Empty.Add("type_id", "no such action"),
            Dictionary.Empty.Add("type_id", known.Value.ToUpperInvariant()),
            Dictionary.Empty.Add("type_id", System.Text.Encoding.UTF8.GetBytes(known.Value)),
        ];
        Assert.All(strangers, value => Assert.Equal(
            $"Failed to instantiate an action from {value} for index 7",
            Assert.Throws<InvalidActionException>(() => Loader.LoadAction(7, value)).Message));
    }
}
