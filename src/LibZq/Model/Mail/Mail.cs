namespace Velmora.Model.Mail;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Tells a character about a result that came later or elsewhere.</summary>
public abstract class Mail(Guid id, long blockIndex, long requiredBlockIndex) : IState
{
    public Guid id = id;
    public bool New;
    public long blockIndex = blockIndex;
    public long requiredBlockIndex = requiredBlockIndex;

    public virtual MailType MailType => MailType.System;

    protected abstract string TypeId { get; }

    public abstract void Read(IMail mail);

    public virtual IValue Serialize() => throw new NotImplementedException();
}
