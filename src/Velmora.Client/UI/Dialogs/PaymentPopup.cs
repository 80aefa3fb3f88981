namespace Velmora.UI;

using System.Numerics;
using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.TableData;

/// <summary>What something costs, and where to get it when there is too little.</summary>
public sealed partial class PaymentPopup : PopupWidget
{
    public required Image costIcon { get; init; }

    public required Label costText { get; init; }

    /// <summary>Points at the way to more of it.</summary>
    public required SceneObject attractArrowObject { get; init; }

    public required Label titleText { get; init; }

    public required Label contentText { get; init; }

    public required PushButton buttonYes { get; init; }

    public required PushButton buttonNo { get; init; }

    public required Button buttonClose { get; init; }

    public required SceneObject titleBorder { get; init; }

    public static bool CanAttractShop() => false;

    public void ShowCheckPaymentLegacy(
        CostType costType, BigInteger balance, BigInteger cost, string checkCostMessage, string insufficientMessage,
        System.Action onPaymentSucceed, System.Action onAttract)
    {
    }

    public void ShowCheckPaymentDust(
        CostType costType, BigInteger balance, BigInteger cost, string checkCostMessage, System.Action onPaymentSucceed)
    {
    }

    public void ShowCheckPaymentQMZ(
        FungibleAssetValue balance, FungibleAssetValue cost, string checkCostMessage, System.Action onPaymentSucceed,
        bool isStaking = false)
    {
    }

    public void ShowCheckPaymentQMZ(
        BigInteger balance, BigInteger cost, string checkCostMessage, System.Action onPaymentSucceed, bool isStaking = false)
    {
    }

    public void ShowCheckPaymentCrystal(BigInteger balance, BigInteger cost, string checkCostMessage, System.Action onPaymentSucceed)
    {
    }

    public void ShowCheckPaymentApPotion(BigInteger cost, System.Action onPaymentSucceed)
    {
    }

    public void ShowLackPaymentLegacy(CostType costType, string cost, string content, string attractMessage, System.Action onAttract)
    {
    }

    public void ShowLackPaymentDust(CostType costType, BigInteger cost)
    {
    }

    public void ShowLackPaymentCrystal(BigInteger cost)
    {
    }

    public void ShowLackPaymentQMZ(string cost, bool isStaking = false, bool canForceMoveToLobby = false)
    {
    }

    public void ShowLackMonsterCollection(int stakeLevel)
    {
    }

    public void ShowLackApPotion(BigInteger cost)
    {
    }

    public void ShowLackCatalystPotion(BigInteger cost)
    {
    }

    public void ShowLackHourglass(BigInteger cost)
    {
    }

    /// <summary>Stones that are traded are found on the market, all others by summoning.</summary>
    public void ShowLackRuneStone(RuneListSheet.Row rune, BigInteger cost)
    {
    }

    /// <summary>Whatever fits this kind of cost.</summary>
    public void ShowLack(CostType type, BigInteger cost)
    {
    }
}
