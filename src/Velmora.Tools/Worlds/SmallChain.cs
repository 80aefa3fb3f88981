namespace Velmora.Tools.Worlds;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Renderers;
using Velmora.Tests;

/// <summary>A chain without blocks: actions run by the rules, and the client's agent reads what they have left.</summary>
internal sealed class SmallChain
{
    private readonly List<IWorld> _worlds;

    public SmallChain(Scripted<IAgent> agent, Life? life = null)
    {
        _worlds = [life?.World ?? GameWorld.New()];
        BlockIndex = life?.Height ?? 7;
        agent.Answer("get_BlockTipStateRootHash", _ => RootOf(_worlds.Count - 1));
        agent.Answer("get_BlockIndex", _ => BlockIndex);
        agent.Answer("GetState", arguments => Read(arguments));
        agent.Answer("GetStateAsync", arguments => Read(arguments));
        agent.Answer("GetStateBulkAsync", arguments => ((IEnumerable<Address>)arguments[2]!).ToDictionary(
            address => address, address => Read([arguments[0], arguments[1], address])));
        agent.Answer("GetBalanceAsync", arguments => At(arguments).GetBalance((Address)arguments[^2]!, (Currency)arguments[^1]!));
        agent.Answer("GetStakedByStateRootHashAsync", arguments => At(arguments).GetStaked((Address)arguments[^1]!));
        agent.Answer("GetClaimableRewardsByStateRootHashAsync", _ => List.Empty);
        agent.Answer("GetDelegationInfoByStateRootHashAsync", _ => List.Empty);
        agent.Answer("GetUnbondClaimableHeightByStateRootHashAsync", _ => (Integer)(-1));
        agent.Answer("GetAgentStateAsync", arguments => At(arguments).GetAgentState((Address)arguments[^1]!));
        agent.Answer("GetAvatarStatesAsync", arguments => ((IEnumerable<Address>)arguments[^1]!).ToDictionary(
            address => address, address => At(arguments).GetAvatarState(address)));
    }

    public long BlockIndex { get; set; }

    public IWorld World
    {
        get => _worlds[^1];
        set => _worlds.Add(value);
    }

    /// <summary>An action that fails changes nothing.</summary>
    public ActionEvaluation<ActionBase> Run(ActionBase action, Address signer, int seed)
    {
        var before = _worlds.Count - 1;
        var failure = (Exception?)null;
        try
        {
            World = World.Run(action, signer, BlockIndex, seed);
        }
        catch (Exception e)
        {
            failure = new InvalidOperationException("The action failed.", e);
        }

        return new(action, signer, BlockIndex, null, RootOf(_worlds.Count - 1), failure, RootOf(before), seed, null);
    }

    private static HashDigest<SHA256> RootOf(int number) => new((byte[])[.. BitConverter.GetBytes(number), .. new byte[28]]);

    private IWorld At(object?[] arguments) =>
        arguments[0] is HashDigest<SHA256> root && !root.Equals(default) ? _worlds[BitConverter.ToInt32([.. root.ToByteArray()])] : World;

    private IValue Read(object?[] arguments) =>
        At(arguments).GetAccountState((Address)arguments[^2]!).GetState((Address)arguments[^1]!) ?? Null.Value;
}
