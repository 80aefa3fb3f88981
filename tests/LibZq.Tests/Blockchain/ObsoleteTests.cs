/*
 * Checks from which block on a list of marks retires an action on a given network.
 */
namespace Velmora.Tests.Blockchain;

using Velmora.Action;

public class ObsoleteTests
{
    private static readonly ActionObsoleteAttribute[] One = [new(1000)];
    private static readonly ActionObsoleteAttribute[] Two = [new(Zarn.Sarvik, 1000), new(Zarn.Brask, 500)];

    /// <summary>
    /// On Sarvik a mark at 1000 first holds at 1002, while Brask retires at the marked block
    /// itself. A mark without a network retires Tolmar even at block 0; marks for other networks
    /// never touch it.
    /// </summary>
    public static TheoryData<ActionObsoleteAttribute[], Zarn, long, bool> Cases => new()
    {
        { [], Zarn.Tolmar, long.MaxValue, false },
        { One, Zarn.Tolmar, 0, true },
        { One, Zarn.Sarvik, 1001, false },
        { One, Zarn.Sarvik, 1002, true },
        { Two, Zarn.Brask, 499, false },
        { Two, Zarn.Brask, 500, true },
        { Two, Zarn.Sarvik, 1001, false },
        { Two, Zarn.Sarvik, 1002, true },
        { Two, Zarn.Tolmar, long.MaxValue, false },
    };

    [Theory]
    [MemberData(nameof(Cases))]
    public void Networks_retire_old_actions(ActionObsoleteAttribute[] marks, Zarn zarn, long blockIndex, bool retired) =>
        Assert.Equal(retired, marks.IsObsolete(zarn, blockIndex));
}
