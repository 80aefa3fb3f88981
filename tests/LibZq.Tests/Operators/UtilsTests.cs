namespace Velmora.Tests.Operators;

using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;
using Velmora.Commands;
using Velmora.Tests.Chains;

public class UtilsTests
{
    [Fact]
    public void A_chain_opens_from_its_store()
    {
        using var folder = new TemporaryFolder();
        string tip;
        var (written, writtenStates) = StoreLoaderAttribute.LoadStore(new($"rocksdb+file://{folder["chain"]}"))!.Value;
        using (written)
        using (writtenStates)
        {
            tip = $"{new GameChain(written, writtenStates).WaitUntil(2).Chain.Tip.Hash}";
        }

        var (chain, store, _, states) = Utils.GetBlockChain(folder["chain"]);
        using (store)
        using (states)
        {
            Assert.Equal(tip, $"{Utils.ParseBlockOffset(chain, null).Hash}");
            Assert.All([tip, "2", "#2", "-1"], text => Assert.Equal(chain.Tip, Utils.ParseBlockOffset(chain, text)));
            Assert.Equal("No such block index: 9.", Refusal(() => Utils.ParseBlockOffset(chain, "#9")));
            Assert.StartsWith("#x: ", Refusal(() => Utils.ParseBlockOffset(chain, "#x")), StringComparison.Ordinal);
            Utils.ExportBlock(chain.Tip, folder["block"]);
            Assert.Equal(chain.Tip, BlockMarshaler.UnmarshalBlock((Dictionary)new Codec().Decode(File.ReadAllBytes(folder["block"]))));
        }

        using (new RocksDBStore(folder["empty"]))
        {
        }

        Assert.StartsWith("No canonical chain ID.", Refusal(() => Utils.GetBlockChain(folder["empty"])), StringComparison.Ordinal);
        Assert.StartsWith(
            $"The chain {Guid.Empty} seems empty;", Refusal(() => Utils.GetBlockChain(folder["empty"], Guid.Empty)),
            StringComparison.Ordinal);
    }

    [Fact]
    public void Addresses_are_read_with_and_without_their_prefix()
    {
        var address = GameWorld.Player(1);
        Assert.All(
            [address.ToHex(), $"0x{address.ToHex()}", $"0X{address.ToHex()}"], text => Assert.Equal(address, Utils.ParseAddress(text)));
        Assert.StartsWith(
            $"{address.ToHex()[..39]}: ", Refusal(() => Utils.ParseAddress($"0x{address.ToHex()[..39]}")), StringComparison.Ordinal);
    }

    [Fact]
    public void Files_name_who_may_do_what()
    {
        using var folder = new TemporaryFolder();
        var address = GameWorld.Player(1);
        File.WriteAllText(folder["miners"], $$"""{"interval": 5, "miners": ["{{address.ToHex()}}"], "validUntil": 70,}""");
        File.WriteAllText(folder["admin"], $$"""{"adminAddress": "{{address.ToHex()}}", "validUntil": 7}""");

        var miners = Utils.GetAuthorizedMinersState(folder["miners"]);
        var admin = Utils.GetAdminState(folder["admin"]);

        Assert.Equal((5, 70, address), (miners.Interval, miners.ValidUntil, miners.Miners.Single()));
        Assert.Equal((7, address), (admin.ValidUntil, admin.AdminAddress));
        Assert.ThrowsAny<Exception>(() => Utils.GetAdminState(folder["miners"]));
    }

    [Fact]
    public void Tables_are_found_in_every_folder_below()
    {
        using var folder = new TemporaryFolder();
        Directory.CreateDirectory(folder["below"]);
        File.WriteAllText(folder["A.csv"], "1");
        File.WriteAllText(folder["below/B.csv"], "2");
        File.WriteAllText(folder["below/C.txt"], "3");

        Assert.Equal([("A", "1"), ("B", "2")], Utils.ImportSheets(folder.Path).Select(sheet => (sheet.Key, sheet.Value)).Order());
        Assert.Contains("ItemRequirementSheet", Utils.ImportSheets().Keys);
    }

    private static string Refusal(Func<object> command)
    {
        var e = Assert.Throws<CommandExitedException>(command);
        Assert.Equal(1, e.ExitCode);
        return e.Message;
    }
}
