namespace Velmora.Dispatch.Account;

using Libzarn.Crypto;
using R3;
using Velmora.Action;
using Velmora.Renderers;

/// <summary>The patron who pays for what a new player sends.</summary>
public static class PledgeSends
{
    public static Observable<ActionEvaluation<ApprovePledge>> ApprovePledge(this ActionManager manager, Address patronAddress) =>
        manager.Send(
            new ApprovePledge { PatronAddress = patronAddress },
            new() { IsQuiet = true, IsForAnyAccount = true }); // the start sends it again
}
