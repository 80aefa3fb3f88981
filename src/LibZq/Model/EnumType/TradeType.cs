/*
 * Numbers the two trade directions explicitly, so reordering changes no value.
 */
namespace Velmora.Model.EnumType;

public enum TradeType
{
    Buy = 0,
    Sell = 1,
}
