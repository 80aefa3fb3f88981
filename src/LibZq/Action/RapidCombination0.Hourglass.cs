namespace Velmora.Action;

using Velmora.Model.State;

public partial class RapidCombination0
{
    public static int CalculateHourglassCount(GameConfigState state, long diff) => CalculateHourglassCount((decimal)state.HourglassPerBlock, diff);

    /// <summary>The hourglasses that make up for the blocks that are left.</summary>
    public static int CalculateHourglassCount(decimal hourglassPerBlock, long diff) =>
        diff <= 0 ? 0 : Math.Max(1, (int)Math.Ceiling(diff / hourglassPerBlock));
}
