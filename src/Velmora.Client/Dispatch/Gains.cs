namespace Velmora.Dispatch;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;

/// <summary>What an action has brought in, told from the states before and after it.</summary>
internal static class Gains
{
    public static async Task<List<MailReward>> ReadGainsAsync<T>(
        this ActionEvaluation<T> evaluation, params IReadOnlyCollection<Currency> currencies)
        where T : ActionBase
    {
        var account = States.Instance.AgentState!.Address;
        var hero = ActionManager.Hero;
        var agent = Game.Instance.Agent;
        var bags = Task.WhenAll(
            evaluation.Read((_, after) => agent.GetInventory(after.PreviousState, hero)),
            evaluation.Read((_, after) => agent.GetInventory(after.OutputState, hero)));
        var money = Task.WhenAll(currencies.Select(async currency =>
        {
            var owner = Currencies.PickAddress(currency, account, hero);
            var amounts = await Task.WhenAll(
                agent.GetBalanceAsync(evaluation.PreviousState, owner, currency),
                agent.GetBalanceAsync(evaluation.OutputState, owner, currency));
            return amounts[1] - amounts[0];
        }));
        await Task.WhenAll(bags, money);
        var before = bags.Result[0].Items.ToLookup(entry => entry.ItemBase.Id, entry => entry.Count);
        var things = bags.Result[1].Items.GroupBy(entry => entry.ItemBase.Id)
            .Select(now => (now.First().ItemBase, Count: now.Sum(entry => entry.Count) - before[now.Key].Sum()));
        return
        [
            .. money.Result.Where(amount => amount.Sign > 0).Select(amount => new MailReward(amount, amount.MajorUnit)),
            .. things.Where(thing => thing.Count > 0).Select(thing => new MailReward(thing.ItemBase, thing.Count)),
        ];
    }
}
