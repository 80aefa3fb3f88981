namespace Velmora.Action;

using Libzarn.Action;
using Tagvex.Types;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;

public abstract class RegistrationAction : SellerAction
{
    public IEnumerable<IRegisterInfo> RegisterInfos = [];

    protected sealed override string RequestsKey => "r";

    protected sealed override List Requests
    {
        get => new(RegisterInfos.Select(info => info.Serialize()));
        set => RegisterInfos = value.ToList(info => ProductFactory.DeserializeRegisterInfo((List)info));
    }

    /// <summary>The order in which ids are drawn and items leave the bag.</summary>
    protected IEnumerable<IRegisterInfo> InOrder => RegisterInfos.OrderBy(info => info.Type).ThenBy(info => info.Price);

    protected void Check(IActionContext context)
    {
        CheckCount(RegisterInfos.Count(), nameof(RegisterInfos), "RegisterInfos was empty");
        var gold = context.PreviousState.GetGoldCurrency();
        foreach (var info in RegisterInfos)
        {
            info.Check(AvatarAddress, gold);
        }
    }
}
