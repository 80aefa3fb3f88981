namespace Velmora.Dispatch;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;

/// <summary>What an action has brought in, told from the states before and after it.</summary>
internal static class Gains
{
    public static Task<List<MailReward>> ReadGainsAsync<T>(
        this ActionEvaluation<T> evaluation, params IReadOnlyCollection<Currency> currencies)
        where T : ActionBase
    {
        var account = States.Instance.AgentState!.Address;
        var hero = ActionManager.Hero;
        return evaluation.Read((agent, after) =>
        {
            var before = agent.GetInventory(after.PreviousState, hero).Items.ToLookup(entry => entry.ItemBase.Id, entry => entry.Count);
            var things = agent.GetInventory(after.OutputState, hero).Items.GroupBy(entry => entry.ItemBase.Id)
                .Select(now => (now.First().ItemBase, Count: now.Sum(entry => entry.Count) - before[now.Key].Sum()));
            var money = currencies.Select(currency => (Owner: Currencies.PickAddress(currency, account, hero), Currency: currency))
                .Select(purse =>
                    agent.GetBalance(after.OutputState, purse.Owner, purse.Currency)
                        - agent.GetBalance(after.PreviousState, purse.Owner, purse.Currency));
            return (List<MailReward>)
            [
                .. money.Where(amount => amount.Sign > 0).Select(amount => new MailReward(amount, amount.MajorUnit)),
                .. things.Where(thing => thing.Count > 0).Select(thing => new MailReward(thing.ItemBase, thing.Count)),
            ];
        });
    }
}
