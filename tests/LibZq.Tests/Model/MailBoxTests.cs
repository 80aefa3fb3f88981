/*
 * Tests the mail box: when it parses its contents, in which order it shows and writes mails, and
 * which ones its clean-up methods drop. Box turns words such as "9@1" into serialized mails with
 * id 9 at block 1, and Show turns a box back into such words, so a test can compare plain texts.
 */
namespace Velmora.Tests.Model;

using System.Globalization;
using Tagvex.Types;
using Velmora.Model.Mail;

public class MailBoxTests
{
    [Fact]
    public void A_box_that_nobody_opened_is_written_as_it_was()
    {
        // Thirty entries are within the limit, so CleanUp has no need to parse them. Count does,
        // and fails on the texts; the failed read must leave the original list in place.
        var form = new List(Enumerable.Range(0, 30).Select(i => (IValue)new Text($"no mail {i}")));
        var box = new MailBox(form);
        box.CleanUp();
        Assert.Same(form, box.Serialize());
        Assert.Throws<InvalidCastException>(() => box.Count);
        Assert.Same(form, box.Serialize());
    }

    /// <summary>Mails as "id@block"; 31 of them, so that one must go.</summary>
    [Theory]
    [InlineData("9@1 8@1", "9@1")]
    [InlineData("8@1 9@1", "9@1")]
    [InlineData("9@70 8@1", "8@1")]
    public void The_oldest_mail_goes_and_of_two_that_with_the_greater_id(string first, string gone)
    {
        // The 29 others have blocks 50 to 78 and ids from 100, so the mail to go is one of the
        // first two. In the third case block 70 saves mail 9.
        var box = Box($"{first} {More(29)}");
        box.CleanUp();
        Assert.Equal(30, box.Count);
        Assert.DoesNotContain(gone, Show(box));
        // Mails are written in order of id, whatever order the box shows them in.
        Assert.Equal(box.Select(mail => mail.Id).Order(), ((List)box.Serialize()).Select(mail => Mail.Deserialize((Dictionary)mail).Id));
    }

    [Fact]
    public void The_first_rule_drops_the_later_of_two()
    {
        var box = Box($"9@1 8@1 {More(29)}");
        box.CleanUpV1();
        // Both mails are at block 1 and CleanUpV1 goes by position: the second goes, although
        // CleanUp would have dropped the greater id, 9.
        Assert.Contains("9@1", Show(box));
        Assert.DoesNotContain("8@1", Show(box));
    }

    [Fact]
    public void Mails_that_are_ready_go()
    {
        // Box uses the block as the required block too, so at 100 the mail for 99 goes and the one
        // for 100 stays.
        var box = Box("1@99 2@100");
        box.CleanUpTemp(100);
        Assert.Equal("2@100", Show(box));
    }

    [Fact]
    public void Newest_first_and_equal_ones_as_they_came()
    {
        var box = Box("3@5 2@9 1@5");
        Assert.Equal("2@9 3@5 1@5", Show(box));
        // Same id and block as mail 3@5 but another instance, so nothing is removed.
        box.Remove(new OrderBuyerMail(5, new Guid(3, 0, 0, new byte[8]), 5, default));
        Assert.Equal(3, box.Count);
        // The index follows the order of arrival, not the order shown: box[0] is 3@5, although
        // enumeration starts with 2@9.
        box.Remove(box[0]);
        Assert.Equal("2@9 1@5", Show(box));
    }

    [Fact]
    public void Ids_are_ordered_as_they_read()
    {
        // As Guids, 00000001 comes before 00000100. Their bytes would sort the other way, since
        // the first group is stored little-endian.
        var box = new MailBox();
        box.Add(new OrderBuyerMail(1, new Guid("00000100-0000-0000-0000-000000000000"), 1, default));
        box.Add(new OrderBuyerMail(1, new Guid("00000001-0000-0000-0000-000000000000"), 1, default));
        Assert.Equal(
            ["0x01000000000000000000000000000000", "0x00010000000000000000000000000000"],
            ((List)box.Serialize()).Select(mail => Tree.Show(((Dictionary)mail)["id"])));
    }

    private static string More(int count) => string.Join(' ', Enumerable.Range(0, count).Select(i => $"{100 + i}@{50 + i}"));

    private static MailBox Box(string mails) => new(new List(mails.Split(' ').Select(word =>
    {
        var id = int.Parse(word.Split('@')[0], CultureInfo.InvariantCulture);
        var block = int.Parse(word.Split('@')[1], CultureInfo.InvariantCulture);
        return new OrderBuyerMail(block, new Guid(id, 0, 0, new byte[8]), block, default).Serialize();
    })));

    /// <summary>
    /// The number sits in the first group of the Guid, so its first eight hex digits give it back:
    /// 00000064 is 100.
    /// </summary>
    private static string Show(MailBox box) =>
        string.Join(' ', box.Select(mail => $"{Convert.ToInt32(mail.Id.ToString()[..8], 16)}@{mail.BlockIndex}"));
}
