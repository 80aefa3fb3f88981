namespace Libzarn.Tests.Store;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Store;
using Tagvex;
using Tagvex.Types;

public class DataModelTests
{
    [Fact]
    public void A_record_comes_back_from_its_stored_form()
    {
        var id = new Guid("00112233-4455-6677-8899-aabbccddeeff");
        var record = new Chest
        {
            Name = "oak",
            IsOpen = true,
            Height = -7,
            Weight = 1L << 40,
            Worth = BigInteger.Pow(10, 30),
            Id = id,
            Owner = Sample.Key1.Address,
            Seal = [1, 2],
            Rows = ["upper", "lower"],
            Shares = ImmutableDictionary<Address, long>.Empty.Add(Sample.Key1.Address, 3).Add(Sample.Key2.Address, 4),
            Lock = new Lock { Teeth = 5 },
        };

        var stored = (Dictionary)new Codec().Decode(new Codec().Encode(record.Encode()));
        var read = new Chest(stored);

        Assert.Equal(
            ["Height", "Id", "IsOpen", "Lock", "Name", "Owner", "Rows", "Seal", "Shares", "Weight", "Worth"],
            stored.Keys.Select(key => ((Text)key).Value));
        Assert.Equal("33221100554477668899aabbccddeeff", Convert.ToHexStringLower(((Binary)stored["Id"]).ToByteArray()));
        Assert.Equal(record.Encode(), read.Encode());
        Assert.Equal((record.Name, record.Weight, record.Worth, id, 5), (read.Name, read.Weight, read.Worth, read.Id, read.Lock.Teeth));
        Assert.Equal(record.Rows, read.Rows);
        Assert.Equal(4, read.Shares[Sample.Key2.Address]);
    }

    public static TheoryData<object?, Type, string> Refused => new()
    {
        { null, typeof(NotSupportedException), "Null value is not supported" },
        { ImmutableList.Create(ImmutableList.Create(1)), typeof(NotSupportedException), "Nested collection is not supported: " },
        { ImmutableList.Create<int?>(1), typeof(NotSupportedException), "Nullable value type is not supported: " },
        { ImmutableList.Create(1.5), typeof(ArgumentException), "Invalid value type System.Double encountered for list: " },
        { ImmutableDictionary<int, int>.Empty, typeof(ArgumentException), "Invalid key type System.Int32 encountered for dict: " },
        { new[] { 1 }, typeof(ArgumentException), "Invalid type encountered for list: " },
        { 1.5, typeof(ArgumentException), "Invalid type encountered for value: " },
    };

    [Theory]
    [MemberData(nameof(Refused), DisableDiscoveryEnumeration = true)]
    public void What_has_no_stored_form_is_refused(object? value, Type failure, string message)
    {
        var e = Assert.Throws(failure, () => new Anything { Value = value }.Encode());
        Assert.StartsWith(message, e.Message, StringComparison.Ordinal);
    }

    [Fact]
    public void A_stored_form_must_fit_the_record()
    {
        Assert.Throws<OverflowException>(() => new Lock(Dictionary.Empty.Add("Teeth", 1L << 40)));
        Assert.Throws<KeyNotFoundException>(() => new Lock(Dictionary.Empty));
        Assert.Throws<ArgumentException>(() => new Lock(Dictionary.Empty.Add("Teeth", "five")));
        Assert.Throws<ArgumentException>(() => new Lock(Dictionary.Empty.Add("Teeth", true)));
        Assert.Throws<NotSupportedException>(() => new Maybe(Dictionary.Empty.Add("Value", 1)));
        Assert.Throws<NotSupportedException>(() => new Maybe().Encode());
    }

    private sealed class Chest : DataModel
    {
        public Chest()
        {
        }

        public Chest(Dictionary encoded)
            : base(encoded)
        {
        }

        public string Name { get; set; } = string.Empty;

        public bool IsOpen { get; set; }

        public int Height { get; set; }

        public long Weight { get; set; }

        public BigInteger Worth { get; set; }

        public Guid Id { get; set; }

        public Address Owner { get; set; }

        public ImmutableArray<byte> Seal { get; set; }

        public ImmutableList<string> Rows { get; set; } = [];

        public ImmutableDictionary<Address, long> Shares { get; set; } = ImmutableDictionary<Address, long>.Empty;

        public Lock Lock { get; set; } = new();
    }

    private sealed class Lock : DataModel
    {
        public Lock()
        {
        }

        public Lock(Dictionary encoded)
            : base(encoded)
        {
        }

        public int Teeth { get; set; }
    }

    private sealed class Anything : DataModel
    {
        public object? Value { get; set; }
    }

    private sealed class Maybe : DataModel
    {
        public Maybe()
        {
        }

        public Maybe(Dictionary encoded)
            : base(encoded)
        {
        }

        public int? Value { get; set; }
    }
}
