namespace Velmora.LocalNet.Services;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Tagvex;
using Velmora.Action;
using Velmora.Files;
using Velmora.Network;

/// <summary>
/// What the house gives to players. Until a block holds it, it waits in memory only; so it is written down here, and sent again when it
/// was lost with the power.
/// </summary>
internal sealed class Gifts : IWebService
{
    private static readonly QMActionLoader Loader = new();
    private static readonly Codec Codec = new();

    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        Deliver(net);
        net.Follow(web, _ => Deliver(net));
    }

    /// <summary>
    /// Sends a gift and writes it down. A service calls this from within its own <see cref="ServiceMemory.Use{T,TResult}"/>: so the gift
    /// and the service's note that it has given are kept together, or neither is.
    /// </summary>
    /// <exception cref="ImpossibleGiftException">The chain would refuse the gift: nothing of it is sent or written down.</exception>
    public static void Give(LocalNetHost net, Address agent, string what, IAction action) => net.Memory.Use((GiftBook book) =>
    {
        Try(net, what, action);
        book.All.Add(new(agent, what) { TxId = Send(net, action), Action = Codec.Encode(action.PlainValue) });
        return true;
    });

    private static void Try(LocalNetHost net, string what, IAction action)
    {
        World world = new(net.Now());
        var tip = net.Chain.Tip;
        try
        {
            action.Execute(new ActionContext(
                net.Keys[Role.Operator].Address, null, tip.Miner, tip.Index + 1, BlockMetadata.CurrentProtocolVersion, null, world,
                randomSeed: 0, isPolicyAction: false));
        }
        catch (Exception e)
        {
            throw new ImpossibleGiftException(what, e);
        }
    }

    private static TxId Send(LocalNetHost net, IAction action) => net.Node.Send(Role.Operator, action)[0];

    private static void Deliver(LocalNetHost net) => net.Memory.Use((GiftBook book) =>
    {
        foreach (var gift in book.All.Where(gift => gift.Action is not null))
        {
            switch (net.Chain.GetStatus(gift.TxId))
            {
                case TxStatus.SUCCESS:
                    gift.Action = null;
                    break;
                case TxStatus.INVALID when !net.Chain.StagePolicy.Ignores(net.Chain, gift.TxId):
                    if (Stored.Read(gift.Action, action => Loader.LoadAction(net.Chain.Count, Codec.Decode(action))) is { } again)
                    {
                        gift.TxId = Send(net, again);
                    }

                    break;
            }
        }

        return true;
    });

    internal sealed class GiftBook
    {
        public List<Gift> All { get; init; } = [];
    }

    internal sealed record Gift(Address Agent, string What)
    {
        public TxId TxId { get; set; }

        /// <summary>What is sent again when it was lost; null once a block holds it.</summary>
        public byte[]? Action { get; set; }
    }
}

/// <summary>The request gets no answer; whoever runs the network reads why.</summary>
internal sealed class ImpossibleGiftException(string what, Exception reason)
    : IOException($"{what} cannot be given. {reason.Message}", reason);
