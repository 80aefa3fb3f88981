/*
 * Gives RedeemCodeState.Redeem its two refusals: no entry for the code, or an entry already used.
 */
namespace Velmora.Model.State;

public class InvalidRedeemCodeException : KeyNotFoundException
{
    public InvalidRedeemCodeException()
    {
    }

    public InvalidRedeemCodeException(string message) : base(message)
    {
    }
}

public class DuplicateRedeemException(string message) : InvalidOperationException(message);
