/*
 * Plays the opening moves of a chain, from a pledge and its approval to a new character and three
 * stages, and prints the hashes, seed and states of each block to the console.
 */
namespace Velmora.Tests.Life;
using Velmora.Tests.Chains;
using Velmora.Network;
using Velmora.Action;
public class TmpTests
{
    [Fact]
    public void List()
    {
        Console.WriteLine($"@ genesis {GameNetwork.Genesis.Hash}");
        var chain = new GameChain();
        Console.WriteLine($"@ 0 {chain.World.Trie.Hash}");
        var p = new ChainPlayer(chain, 1);
        // Reads the tip of the chain, so it must be called right after its move, before another
        // block follows. Single requires that the block holds exactly one transaction.
        void Tell(Move m) { var tx = chain.Chain.Tip.Transactions.Single(); Console.WriteLine($"@ {m.Height} {m.Action.GetType().Name} {chain.Chain.Tip.Hash} pre {chain.Chain.Tip.PreEvaluationHash} tx {tx.Id} seed {m.Seed} before {m.Before.Trie.Hash} after {m.After.Trie.Hash} world {chain.World.Trie.Hash}"); }
        Tell(chain.Do(Role.Patron, new RequestPledge { AgentAddress = p.Address, RefillZida = 10 }));
        Tell(p.Do(new ApprovePledge { PatronAddress = GameNetwork.Keys[Role.Patron].Address }));
        Tell(p.Do(new CreateAvatar { name = $"Player" }));
        for (int i = 1; i < 4; i++) Tell(p.Fight(i));
    }
}
