/*
 * Covers the checks that an action makes on a combination slot and on its materials. A slot is
 * filled through Update with a result and two block indexes, and is then asked for the result's
 * id, for a mail to announce it, or whether it is free. The last test sums materials over several
 * recipes into a dictionary that the caller owns.
 */
namespace Velmora.Tests.Helpers;

using Tagvex.Types;
using Velmora.Action;
using Velmora.Extensions;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.Tests.Model;

public class SlotRulesTests
{
    private static readonly Guid Id = new("11111111-2222-3333-4444-555555555555");

    /// <summary>
    /// RapidCombination5.ResultModel is built here from its stored form, so the id has to arrive in
    /// serialized shape.
    /// </summary>
    private static readonly Dictionary Stored = Dictionary.Empty.Add("id", Id.Serialize());

    /// <summary>
    /// Each row holds the result, whether an id can be read from it, and the name of the mail it
    /// leads to. An id does not imply a mail, as the last row shows, and the result of
    /// ItemEnhancement12 gives neither although its Id is set.
    /// </summary>
    public static TheoryData<AttachmentActionResult?, bool, string> Results => new()
    {
        { null, false, string.Empty },
        { new CombinationConsumable5.ResultModel { Id = Id }, true, "CombinationMail" },
        { new ItemEnhancement10.ResultModel { Id = Id }, true, "ItemEnhanceMail" },
        { new ItemEnhancement12.ResultModel { Id = Id }, false, string.Empty },
        { new RapidCombination5.ResultModel(Stored), true, string.Empty },
    };

    [Theory]
    [MemberData(nameof(Results))]
    public void Crafts_and_enhancements_are_announced(AttachmentActionResult? result, bool hasId, string mail)
    {
        var slot = new CombinationSlotState(default(Libzarn.Crypto.Address), 0);
        slot.Update(result, 0, 10);

        Assert.Equal((hasId, hasId ? Id : Guid.Empty), (slot.TryGetResultId(out var id), id));
        Assert.Equal(mail.Length > 0, slot.TryGetMail(5, 10, out var craft, out var enhancement));
        // A missing mail adds an empty text, so this one comparison also proves that craft and
        // enhancement are not both set.
        Assert.Equal(mail, craft?.GetType().Name + enhancement?.GetType().Name);
    }

    [Fact]
    public void A_slot_must_be_there_and_free()
    {
        var slot = new CombinationSlotState(default(Libzarn.Crypto.Address), 0);
        slot.Update(null, 0, 10);
        // The slot was filled until block 10 and counts as free in block 10 itself; one block
        // earlier it is refused.
        slot.ValidateFromAction(10, Avatars.New(), 0, "type", "[me]");

        Assert.Equal(
            "[me]Aborted as the slot state is invalid: Velmora.Model.State.CombinationSlotState @ 0",
            Assert.Throws<CombinationSlotUnlockException>(() => slot.ValidateFromAction(9, Avatars.New(), 0, "type", "[me]")).Message);
        // The check can be called on a missing slot and then reports the index it was given, here
        // 3.
        Assert.Equal(
            "[me]Aborted as the slot state is failed to load: # 3",
            Assert.Throws<FailedLoadStateException>(() =>
                default(CombinationSlotState).ValidateFromAction(9, Avatars.New(), 3, "type", "[me]")).Message);
    }

    [Fact]
    public void Materials_add_up_over_recipes()
    {
        Dictionary<int, int> needed = new() { [30100] = 1 };
        Rows.Material.ValidateFromAction([new(30100, 2), new(30100, 3)], needed, "[me]");

        // The 1 that was in the dictionary beforehand is kept: 1 + 2 + 3 = 6.
        Assert.Equal(6, needed[30100]);
        Assert.Equal("[me]MaterialItemSheet: Key - 8", Assert.Throws<SheetRowNotFoundException>(
            () => Rows.Material.ValidateFromAction([new(7, 1), new(8, 1), new(30100, 1)], needed, "[me]")).Message);
    }
}
