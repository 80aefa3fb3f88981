namespace Velmora.Tools.Balance;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Commands;
using Velmora.Game;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Makes a world with one hero out of nothing.</summary>
public static class InitializeUtil
{
    private const int WorldVersion = 9;

    /// <param name="adminAddr">Who operates it; somebody new without one.</param>
    /// <param name="agentAddr">Whose the hero is; somebody new without one.</param>
    /// <param name="avatarIndex">The slot of the hero.</param>
    /// <param name="sheetsOverride">Tables that differ from those of the game, or come to them.</param>
    public static (TableSheets TableSheets, Address AgentAddress, Address AvatarAddress, IWorld World) InitializeStates(
        Address? adminAddr = null, Address? agentAddr = null, int avatarIndex = 0,
        IReadOnlyDictionary<string, string>? sheetsOverride = null)
    {
        var gold = Currency.Legacy("QMZ", 2, null);
        var (world, sheets) = InitializeTableSheets(new World(MockWorldState.CreateModern(version: WorldVersion)), sheetsOverride);
        world = world
            .SetLegacyState(AdminState.ChainAddress, new AdminState(adminAddr ?? new PrivateKey().Address, long.MaxValue).Serialize())
            .SetLegacyState(GoldCurrencyState.ChainAddress, new GoldCurrencyState(gold).Serialize())
            .MintAsset(new ActionContext(), GoldCurrencyState.ChainAddress, gold * GoldCurrencyState.DEFAULT_INITIAL_SUPPLY)
            .SetLegacyState(Addresses.GameConfig, new GameConfigState(sheets[nameof(GameConfigSheet)]).Serialize());

        var agent = agentAddr ?? new PrivateKey().Address;
        var avatar = Addresses.GetAvatarAddress(agent, avatarIndex);
        AgentState owner = new(agent);
        owner.AvatarAddresses.Add(avatarIndex, avatar);
        world = world.SetAgentState(agent, owner)
            .SetAvatarState(avatar, AvatarState.Create(avatar, agent, 0, world.GetAvatarSheets(), avatar.Derive("ranking_map")));
        return (TableSheetSync.MakeTableSheets(sheets), agent, avatar, world);
    }

    public static (IWorld World, IReadOnlyDictionary<string, string> Sheets) InitializeTableSheets(
        IWorld states, IReadOnlyDictionary<string, string>? sheetsOverride = null)
    {
        var sheets = Utils.ImportSheets();
        foreach (var (name, csv) in sheetsOverride ?? new Dictionary<string, string>())
        {
            sheets[name] = csv;
        }

        return (sheets.Aggregate(
            states, (world, sheet) => world.SetLegacyState(Addresses.GetSheetAddress(sheet.Key), (Text)sheet.Value)), sheets);
    }
}
