/*
 * Reports why QuestList.UpdateListV1 refused to update: a wrong version step or too few sheet
 * rows.
 */
namespace Velmora.Model.Quest;

public class UpdateListVersionException : ArgumentOutOfRangeException
{
    public UpdateListVersionException()
    {
    }

    /// <summary>
    /// The base class takes the parameter name first, so null keeps the message from being used as
    /// that name.
    /// </summary>
    public UpdateListVersionException(string message) : base(null, message)
    {
    }

    public UpdateListVersionException(int expected, int actual) : this($"expected: {expected}, actual: {actual}")
    {
    }
}

public class UpdateListQuestsCountException : ArgumentException
{
    public UpdateListQuestsCountException()
    {
    }

    public UpdateListQuestsCountException(string message) : base(message)
    {
    }

    public UpdateListQuestsCountException(int expected, int actual) : this($"expected: greater than {expected}, actual: {actual}")
    {
    }
}
