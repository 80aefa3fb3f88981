namespace Libzarn.Tests.Action;

using Libzarn.Action;
using Libzarn.Action.Loader;
using Tagvex.Types;

public class ActionLoaderTests
{
    private static readonly Dictionary Known = Value((Text)"known");

    [Fact]
    public void Loads_the_type_that_the_value_names()
    {
        var loader = TypedActionLoader.Create(baseType: typeof(TestAction));

        Assert.Equal(Known, Assert.IsType<KnownAction>(loader.LoadAction(0, Known)).PlainValue);
        Assert.Equal([(Text)"known"], loader.Types.Keys);
    }

    [Fact]
    public void A_value_that_cannot_be_loaded_is_reported()
    {
        var loader = TypedActionLoader.Create(baseType: typeof(TestAction));
        foreach (var value in new IValue[] { Value((Text)"unknown"), Value((Text)"2"), Dictionary.Empty, List.Empty, Value((Integer)2) })
        {
            var e = Assert.Throws<InvalidActionException>(() => loader.LoadAction(7, value));

            Assert.Equal((value, $"Failed to instantiate an action from {value} for index 7"), (e.PlainValue, e.Message));
            Assert.NotNull(e.InnerException);
        }
    }

    /// <summary>Somebody's two kilobytes must not become gigabytes in the log of everybody else.</summary>
    [Fact]
    public void A_refusal_stays_short_whatever_was_sent()
    {
        var deep = Enumerable.Range(0, 500).Aggregate(List.Empty, (inner, _) => new List(inner, Null.Value));
        var e = Assert.Throws<InvalidActionException>(
            () => TypedActionLoader.Create(baseType: typeof(TestAction)).LoadAction(7, Value(deep)));
        Assert.InRange(e.ToString().Length, 100, 5000);
    }

    [Fact]
    public void Each_loader_serves_the_blocks_of_its_time()
    {
        var loader = new IndexedActionLoader([
            (0, new SingleActionLoader(typeof(NullAction))),
            (100, new SingleActionLoader(typeof(KnownAction))),
        ]);

        Assert.IsType<NullAction>(loader.LoadAction(99, Known));
        Assert.IsType<KnownAction>(loader.LoadAction(100, Known));
        Assert.IsType<KnownAction>(loader.LoadAction(5000, Known));
        Assert.Throws<InvalidActionException>(() => loader.LoadAction(-1, Known));
    }

    [Theory]
    [InlineData("Given loaders cannot be empty.")]
    [InlineData("Given loaders must start with zero starting index: (1, ", 1L)]
    [InlineData("Given loaders's starting indices must be strictly increasing.", 0L, 100L, 100L)]
    public void Refused_ranges(string message, params long[] starts)
    {
        var e = Assert.Throws<ArgumentException>(
            "loaders",
            () => new IndexedActionLoader(starts.Select(start => (start, (IActionLoader)new SingleActionLoader(typeof(NullAction))))));

        Assert.StartsWith(message, e.Message, StringComparison.Ordinal);
    }

    [Fact]
    public void One_identifier_names_one_type()
    {
        var e = Assert.Throws<DuplicateActionTypeIdentifierException>(() => TypedActionLoader.Create(baseType: typeof(TwinAction)));

        Assert.EndsWith(
            "Associated types:\n  Libzarn.Tests.Action.ActionLoaderTests+FirstTwin\n  Libzarn.Tests.Action.ActionLoaderTests+SecondTwin",
            e.Message,
            StringComparison.Ordinal);
    }

    private static Dictionary Value(IValue typeId) => Dictionary.Empty.Add("type_id", typeId).Add("values", List.Empty);

    public abstract class TestAction : NullAction;

    [ActionType("known")]
    public class KnownAction : TestAction;

    public class UnnamedAction : KnownAction;

    public abstract class TwinAction : NullAction;

    [ActionType("twin")]
    public class FirstTwin : TwinAction;

    [ActionType("twin")]
    public class SecondTwin : TwinAction;
}
