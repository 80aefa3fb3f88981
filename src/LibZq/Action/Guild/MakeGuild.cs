namespace Velmora.Action.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Module.Guild;
using Velmora.TypedAddress;

[ActionType(TypeIdentifier)]
public sealed class MakeGuild : PlainAction
{
    public const string TypeIdentifier = "make_guild";

    private const string ValidatorAddressKey = "va";

    public MakeGuild()
    {
    }

    public MakeGuild(Address validatorAddress) => ValidatorAddress = validatorAddress;

    public Address ValidatorAddress { get; private set; }

    protected override IValue Values => Dictionary.Empty.Add(ValidatorAddressKey, ValidatorAddress.Encoded);

    protected override void LoadValues(IValue values) => ValidatorAddress = new(Field(values, ValidatorAddressKey));

    protected override IWorld Run(IActionContext context) => context.PreviousState.GetGuildRepository(context)
        .MakeGuild(new GuildAddress(context.GetRandom().GenerateAddress()), ValidatorAddress)
        .World;
}
