namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Model;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Gives a character what it would have after so many stages.</summary>
public abstract class ProgressAction : GameAction
{
    public Address AvatarAddress { get; set; }

    public int TargetStage { get; set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("avatarAddress", AvatarAddress.Serialize()),
        ("targetStage", TargetStage.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["avatarAddress"].ToAddress();
        TargetStage = plainValue["targetStage"].ToInteger();
    }
}

/// <summary>A character that has won all stages up to one, without a fight.</summary>
[ActionType("clear_stage")]
public class ClearStage : ProgressAction
{
    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        return Clear(context, AvatarAddress, TargetStage);
    }

    internal static IWorld Clear(IActionContext context, Address avatarAddress, int stage)
    {
        var world = context.PreviousState;
        if (world.GetAvatarState(avatarAddress) is not { } avatar || avatar.AgentAddress != context.Signer)
        {
            throw new FailedLoadStateException(
                $"{GetSignerAndOtherAddressesHex(context, avatarAddress)}Aborted as the avatar state of the signer was failed to load.");
        }

        avatar.WorldInformation = new WorldInformation(context.BlockIndex, world.GetSheet<WorldSheet>(), stage);
        return world.SetAvatarState(avatarAddress, avatar);
    }
}

/// <summary>Goes as far as a kind of crafting needs.</summary>
[ActionType("unlock_craft_action")]
public class UnlockCraftAction : GameAction
{
    private static readonly (string Name, int Stage)[] Crafts =
        [("combination_equipment", 3), ("combination_consumable", 6), ("item_enhancement", 9)];

    public Address AvatarAddress { get; set; }

    public ActionTypeAttribute ActionType { get; set; } = new(string.Empty);

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("avatarAddress", AvatarAddress.Serialize()),
        ("typeIdentifier", ActionType.TypeIdentifier));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var identifier = ((Text)ActionType.TypeIdentifier).Value;
        var stage = Crafts.FirstOrDefault(craft => identifier.Contains(craft.Name, StringComparison.Ordinal)).Stage;
        return stage > 0
            ? ClearStage.Clear(context, AvatarAddress, stage)
            : throw new InvalidActionFieldException($"{identifier} is not valid action");
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["avatarAddress"].ToAddress();
        ActionType = new(((Text)plainValue["typeIdentifier"]).Value);
    }
}

/// <summary>Opens the recipes 1 to the given number.</summary>
[ActionType("unlock_recipe")]
public class UnlockRecipe : ProgressAction
{
    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        return context.PreviousState.SetLegacyState(
            AvatarAddress.Derive("recipe_ids"), new List(Enumerable.Range(1, Math.Max(0, TargetStage)).Select(id => id.Serialize())));
    }
}
