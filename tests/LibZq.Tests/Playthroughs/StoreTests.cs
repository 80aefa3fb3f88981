/*
 * Plays the same three stages on a new chain in memory, in the default store and in RocksDB, and
 * compares the state root of each block from height 0 to the tip, so that a store that changes the
 * outcome is noticed.
 */
namespace Velmora.Tests.Playthroughs;

using Libzarn.Store;
using Velmora.Tests.Chains;

public class StoreTests
{
    [Fact]
    public void The_same_game_leads_to_the_same_states_in_every_store()
    {
        using var folder = new TemporaryFolder();
        string[] uris = ["memory:", $"default+file://{folder["default"]}", $"rocksdb+file://{folder["rocksdb"]}"];
        var games = uris.Select(uri =>
        {
            var (store, states) = StoreLoaderAttribute.LoadStore(new(uri))!.Value;
            using (store)
            using (states)
            {
                var chain = new GameChain(store, states);
                var player = new ChainPlayer(chain, 1).Join();
                for (var stage = 1; stage <= 3; stage++)
                {
                    player.Fight(stage);
                }

                chain.WaitUntil(chain.Height + 1);
                return Enumerable.Range(0, (int)chain.Height + 1).Select(height => chain.Chain[height].StateRootHash).ToArray();
            }
        }).ToArray();

        // Equal roots prove little if the state hardly moved, so at least seven different ones are
        // required.
        Assert.True(games[0].Distinct().Count() > 6);
        Assert.All(games, roots => Assert.Equal(games[0], roots));
    }
}
