namespace Velmora.Model.Mail;

using Tagvex.Types;
using Velmora.Model.State;

public class MailBox : IState
{
    public IValue Serialize() => throw new NotImplementedException();
}
