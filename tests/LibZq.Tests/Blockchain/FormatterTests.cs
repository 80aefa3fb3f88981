/*
 * Sends values and failures through MessagePack with the resolver of the game and checks both the
 * bytes written and what is read back. Write and Return do the round trip with the shared Options,
 * while Form builds exception payloads by hand that no serializer would write. Refusal and ReadNil
 * expect reading to fail and hand back the message of the inner exception. Failures are always
 * sent with Exception as their static type, and the concrete type is restored from names in the
 * payload. The tests therefore also cover which names may lead to a type and which may not.
 */
namespace Velmora.Tests.Blockchain;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;
using MessagePack;
using MessagePack.Resolvers;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Formatters;
using Velmora.Model.EnumType;
using Velmora.Model.Rune;
using Velmora.Model.State;

public class FormatterTests
{
    private static readonly Address Player = new("1234567890123456789012345678901234567890");

    /// <summary>
    /// The first resolver that has a formatter wins, so the game's own formatters take precedence,
    /// and the standard one serves the rest, such as the tuple that is sent below.
    /// </summary>
    private static readonly MessagePackSerializerOptions Options =
        MessagePackSerializerOptions.Standard.WithResolver(CompositeResolver.Create(QuillmoorResolver.Instance, StandardResolver.Instance));

    [Fact]
    public void Values_travel_as_their_own_bytes()
    {
        // In MessagePack 0xc0 is nil and 0xc4 opens a byte string whose length follows in one
        // byte: an address is 0xc4, 20 and its twenty bytes. A Bencodex null is not nil but a byte
        // string of length 1 that holds its encoding, the letter n.
        Assert.Equal([0xc0], Write(default(Address)));
        Assert.Equal([0xc4, 20, .. Player.ByteArray], Write(Player));
        Assert.Equal([0xc4, 1, (byte)'n'], Write<IValue>(Null.Value));
        Assert.Equal([0xc0], Write(default(Currency)));

        Assert.Equal(default, Return(default(Address)));
        Assert.Equal((Player, Currencies.Crystal), Return((Player, Currencies.Crystal)));
        Assert.Equal(Currencies.Garage * 7, Return(Currencies.Garage * 7));
        // Nil is read back as a default Address, but these three types refuse it, since nothing is
        // ever written as nil for them that could be restored.
        Assert.Equal("ReadBytes from serialized FungibleAssetValue is null.", ReadNil<FungibleAssetValue>());
        Assert.Equal("ReadBytes from serialized PublicKey is null.", ReadNil<PublicKey>());
        Assert.Equal("ReadBytes from serialized IValue is null.", ReadNil<IValue>());
        // The resolver has no formatter for a concrete failure type, so a failure has to be
        // serialized as Exception to reach the game's formatter.
        Assert.Null(QuillmoorResolver.Instance.GetFormatter<ActionObsoletedException>());
    }

    [Fact]
    public void A_refusal_arrives_inside_its_wrapper()
    {
        // The hashes are made from different bytes, so that a mix-up between the block, the
        // transaction and the state root would show in the comparison below.
        var wrapper = new UnexpectedlyTerminatedActionException(
            "wrapped",
            new HashDigest<SHA256>(SHA256.HashData([1])),
            5,
            new TxId(SHA256.HashData([2])),
            new HashDigest<SHA256>(SHA256.HashData([3])),
            new DailyReward { AvatarAddress = Player },
            new NotEnoughMaterialException("not enough ap stone."));

        var returned = Assert.IsType<UnexpectedlyTerminatedActionException>(Return<Exception>(wrapper));

        Assert.Equal("wrapped", returned.Message);
        Assert.Equal("not enough ap stone.", Assert.IsType<NotEnoughMaterialException>(returned.InnerException).Message);
        Assert.Equal(
            (wrapper.PreEvaluationHash, wrapper.BlockIndex, wrapper.TxId, wrapper.PreviousStateRootHash),
            (returned.PreEvaluationHash, returned.BlockIndex, returned.TxId, returned.PreviousStateRootHash));
        // The action is compared by its plain value, which holds its parameters, because the
        // returned action is another instance.
        Assert.Equal(wrapper.Action.PlainValue, Assert.IsType<DailyReward>(returned.Action).PlainValue);
    }

    [Fact]
    public void An_action_that_no_game_knows_stays_away_from_its_failure()
    {
        // Both optional identifiers are null here and must come back as null, not as identifiers
        // without bytes.
        var returned = (UnexpectedlyTerminatedActionException)Return<Exception>(
            new UnexpectedlyTerminatedActionException("", default, 5, null, null, new NullAction(), new()));

        Assert.IsType<NullAction>(returned.Action);
        Assert.Null(returned.TxId);
        Assert.Null(returned.PreviousStateRootHash);
    }

    /// <summary>
    /// Each row pairs a failure with a reader for one of its fields, and the test applies that
    /// reader to the failure and to its copy. A type with several fields therefore has several
    /// rows. The policy is compared in its serialized form, and the last row covers HResult, which
    /// belongs to Exception itself.
    /// </summary>
    public static TheoryData<Exception, Func<Exception, object?>> Fields => new()
    {
        { new PermissionDeniedException(null, Player), failure => ((PermissionDeniedException)failure).Signer },
        { new PolicyExpiredException(new AdminState(Player, 7), 8), failure => ((PolicyExpiredException)failure).Policy!.Serialize() },
        { new PolicyExpiredException(new AdminState(Player, 7), 8), failure => ((PolicyExpiredException)failure).BlockIndex },
        { new BalanceDoesNotExistsException(Player, Currencies.Zida), failure => ((BalanceDoesNotExistsException)failure).Currency },
        {
            new InsufficientBalanceException("poor", Player, Currencies.Zida * 3),
            failure => ((InsufficientBalanceException)failure).Balance
        },
        { new CurrencyPermissionException("no", Player, Currencies.Zida), failure => ((CurrencyPermissionException)failure).Currency },
        { new CurrencyPermissionException("no", Player, default), failure => ((CurrencyPermissionException)failure).TransactionSigner },
        { new SupplyOverflowException("full", Currencies.Zida * 3), failure => ((SupplyOverflowException)failure).Amount },
        { new GasLimitExceededException(4, 5), failure => ((GasLimitExceededException)failure).Used },
        {
            new BlockProtocolVersionNotSupportedException("old", 3),
            failure => ((BlockProtocolVersionNotSupportedException)failure).BlockProtocolVersion
        },
        {
            new ForbiddenRuneTypeEquippedException([RuneType.Skill], [RuneType.Stat]),
            failure => ((ForbiddenRuneTypeEquippedException)failure).EquippedRuneTypes
        }, { new InvalidMinterException(Player), failure => ((InvalidMinterException)failure).Members.Single().Value },
        { new ActionObsoletedException(), failure => failure.Message },
        { new InvalidTransferMinterException([Player], Player, Player) { HResult = 9 }, failure => failure.HResult },
    };

    [Theory]
    [MemberData(nameof(Fields))]
    public void Failures_keep_type_message_and_fields(Exception failure, Func<Exception, object?> field)
    {
        // The type argument is inferred from the parameter, so this is Return<Exception> whatever
        // the failure's class, and the concrete type has to come out of the payload.
        var returned = Return(failure);

        Assert.IsType(failure.GetType(), returned);
        Assert.Equal(failure.Message, returned.Message);
        Assert.Equal(field(failure), field(returned));
    }

    [Fact]
    public void Every_failure_of_the_rules_that_takes_a_message_can_come_back()
    {
        // Collects the concrete failures for which the registry, given the full name and nothing
        // but a message, makes an object of another type. Matching the type exactly also catches a
        // fallback to a base class.
        var lost = typeof(ActionBase).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(Exception)) && !type.IsAbstract)
            .Where(type => FailureRegistry.Make(type.FullName, new Dictionary<string, object?> { ["Message"] = "text" }).GetType() != type);

        // Failures of this namespace compose their message from their fields, and no field travels.
        Assert.All(lost, type => Assert.Equal("Velmora.Action.Exceptions", type.Namespace));
    }

    /// <summary>
    /// The first two rows name an existing class that is no exception: the name is ignored and a
    /// plain Exception with the message comes back. The last two rows break the type of a member
    /// instead, and there reading as a whole is refused. A null refusal marks the rows that must be
    /// readable.
    /// </summary>
    [Theory]
    [InlineData("System.IO.FileInfo", "System.String", "text", null)]
    [InlineData("Velmora.Action.ActionBase", "System.String", "text", null)]
    [InlineData("System.Exception", "System.IO.FileInfo", "text", "Exception type cannot be found for 'System.IO.FileInfo'.")]
    [InlineData("System.Exception", " ", "text", "Exception type information is missing.")]
    public void Names_from_outside_build_nothing(string className, string memberType, string message, string? refusal)
    {
        var form = Form("System.Exception", ("ClassName", "System.String", className), ("Message", memberType, message));
        if (refusal is null)
        {
            var returned = MessagePackSerializer.Deserialize<Exception>(form, Options, TestContext.Current.CancellationToken);
            Assert.Equal((typeof(Exception), message), (returned.GetType(), returned.Message));
        }
        else
        {
            Assert.Equal(refusal, Refusal(form));
        }
    }

    [Fact]
    public void The_form_itself_names_the_plain_failure()
    {
        // Here the type of the failure itself is at fault, not that of a member, hence the other
        // wording. The byte 0x80 is an empty map, which has no ExceptionType entry at all.
        Assert.Equal("Exception exception type cannot be found for 'System.IO.FileInfo'.", Refusal(Form("System.IO.FileInfo")));
        Assert.Equal("Exception exception type name is missing.", Refusal([0x80]));
    }

    private static byte[] Form(string type, params (string Name, string Type, string Value)[] members)
    {
        var buffer = new System.Buffers.ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        // The header counts the ExceptionType entry and one entry per member, although a member
        // takes three strings: name, type and value. Two members give a header of 3 followed by 2
        // + 6 = 8 strings, where a regular map of 3 would have 6, so only a reader that knows this
        // layout can follow it.
        writer.WriteMapHeader(members.Length + 1);
        foreach (var text in new[] { "ExceptionType", type }
            .Concat(members.SelectMany(member => new[] { member.Name, member.Type, member.Value })))
        {
            writer.Write(text);
        }

        // The writer holds back what it has written until it is flushed; without this the buffer
        // would be read too early.
        writer.Flush();
        return buffer.WrittenSpan.ToArray();
    }

    /// <summary>
    /// The serializer wraps what a formatter throws in an exception of its own, so the formatter's
    /// message is found one level down. Both levels have the same type here, while ReadNil expects
    /// an InvalidOperationException inside.
    /// </summary>
    private static string Refusal(byte[] form) => Assert.IsType<MessagePackSerializationException>(
        Assert.Throws<MessagePackSerializationException>(() =>
            MessagePackSerializer.Deserialize<Exception>(form, Options, TestContext.Current.CancellationToken)).InnerException).Message;

    private static string ReadNil<T>() => Assert.IsType<InvalidOperationException>(
        Assert.Throws<MessagePackSerializationException>(() => MessagePackSerializer.Deserialize<T>(
            new byte[] { 0xc0 }, Options, TestContext.Current.CancellationToken)).InnerException).Message;

    private static byte[] Write<T>(T value) => MessagePackSerializer.Serialize(value, Options, TestContext.Current.CancellationToken);

    private static T Return<T>(T value) =>
        MessagePackSerializer.Deserialize<T>(Write(value), Options, TestContext.Current.CancellationToken);
}
