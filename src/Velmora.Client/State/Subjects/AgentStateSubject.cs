namespace Velmora.State.Subjects;

using Libzarn.Types.Assets;
using R3;
using Velmora.Engine;

/// <summary>The account's balances; listeners are called on the main thread.</summary>
public static class AgentStateSubject
{
    private static readonly RunLocal<Subject<FungibleAssetValue>> GoldInternal = new(() => new());
    private static readonly RunLocal<Subject<FungibleAssetValue>> CrystalInternal = new(() => new());
    private static readonly RunLocal<Subject<FungibleAssetValue>> GarageInternal = new(() => new());

    public static Observable<FungibleAssetValue> Gold => GoldInternal.Value.OnMain();

    public static Observable<FungibleAssetValue> Crystal => CrystalInternal.Value.OnMain();

    public static Observable<FungibleAssetValue> Garage => GarageInternal.Value.OnMain();

    public static void OnNextGold(FungibleAssetValue gold) =>
        Tell(GoldInternal, gold, gold.Currency == States.Instance.GoldBalanceState!.Gold.Currency);

    public static void OnNextCrystal(FungibleAssetValue crystal) => Tell(CrystalInternal, crystal, crystal.Currency == Currencies.Crystal);

    public static void OnNextGarage(FungibleAssetValue garage) => Tell(GarageInternal, garage, garage.Currency == Currencies.Garage);

    private static void Tell(RunLocal<Subject<FungibleAssetValue>> subject, FungibleAssetValue amount, bool isThisMoney)
    {
        if (isThisMoney)
        {
            subject.Value.OnNext(amount);
        }
    }
}
