namespace Velmora.Model.Mail;

using System.Collections;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>The mails of a character. They stay in the form they were read from until somebody needs them.</summary>
public class MailBox : IEnumerable<Mail>, IState
{
    private const int Capacity = 30;

    private Kept<List<Mail>> _mails;

    public MailBox() => _mails = new([]);

    public MailBox(List serialized) => _mails = Kept<List<Mail>>.From(serialized);

    public int Count => Mails.Count;

    private List<Mail> Mails
    {
        get => _mails.Read(form => form.ToList(mail => Mail.Deserialize((Dictionary)mail)));
        set => _mails = new(value);
    }

    public Mail this[int idx] => Mails[idx];

    /// <summary>The newest first.</summary>
    public IEnumerator<Mail> GetEnumerator() => Mails.OrderByDescending(mail => mail.BlockIndex).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Add(Mail mail) => Mails.Add(mail);

    public void Remove(Mail mail) => Mails.Remove(mail);

    /// <summary>Keeps the newest mails; of mails of one block those with the lower ids.</summary>
    public void CleanUp()
    {
        if (_mails.Form is not List { Count: <= Capacity })
        {
            Mails = [.. Mails.OrderByDescending(mail => mail.BlockIndex).ThenBy(mail => mail.Id).Take(Capacity)];
        }
    }

    /// <summary>Keeps the newest mails; of mails of one block those that came first.</summary>
    public void CleanUpV1()
    {
        if (Count > Capacity)
        {
            Mails = [.. this.Take(Capacity)];
        }
    }

    /// <summary>Keeps the mails whose content is not ready before this block.</summary>
    public void CleanUpTemp(long blockIndex) => Mails = Mails.FindAll(mail => mail.RequiredBlockIndex >= blockIndex);

    public IValue Serialize() => _mails.Write(mails => new List(mails.OrderBy(mail => mail.Id).Select(mail => mail.Serialize())));
}
