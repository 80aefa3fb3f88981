namespace Velmora.Model.Quest;

using Tagvex.Types;
using Velmora.Model.State;

public class QuestList : IState
{
    public IValue Serialize() => throw new NotImplementedException();
}
