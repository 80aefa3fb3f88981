namespace Velmora.LocalNet.Services;

using System.Text.Json;
using System.Text.Json.Nodes;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.Module;
using static Rankings;

/// <summary>What is on the chain, for those who ask by query. Who asks for a part of something gets all of it.</summary>
internal sealed class GraphQL : IWebService
{
    /// <summary>Of the programs that speak with each other.</summary>
    public const int AppProtocolVersion = 1;

    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        foreach (var path in new[] { "/graphql", "/dp/graphql", "/ravlo/graphql" })
        {
            web.MapPost(path, (Request request) =>
            {
                try
                {
                    return Results.Ok(new { data = Question.Read(request.Query, request.Variables)
                        .ToDictionary(field => field.Name, field => Answer(net, net.Now(), field)) });
                }
                catch (Exception e) when (e is FormatException or JsonException or InvalidOperationException or ArgumentException)
                {
                    return Results.Ok(new { errors = new[] { new { message = e.Message } } });
                }
            });
        }
    }

    internal static object? Answer(LocalNetHost net, IWorldState world, Question field)
    {
        return field.Name switch
        {
            "nodeStatus" => new
            {
                tip = new { id = net.Chain.Tip.Hash.ToString(), index = net.Chain.Tip.Index },
                appProtocolVersion = new { version = AppProtocolVersion },
            }, "stateQuery" => field.Fields.ToDictionary(part => part.Name, part => StateAnswer(net, world, part)),
            "transaction" => new { transactionResult = new { txStatus = net.Chain.GetStatus(
                TxId.FromHex(Inner(field, "transactionResult").Get<string>("txId"))) } },
            "chainQuery" => new { blockQuery = new { blocks = Blocks(net, Inner(Inner(field, "blockQuery"), "blocks")) } },
            "customEquipmentCraftIconCount" => OwnDesigns(world),
            "adventureCpRanking" => new
            {
                items = Page(ByCp(world), field).Select(hero =>
                    new { avatar = new { armorId = hero.Hero.GetArmorId(), @object = Short(hero.Hero) }, cp = hero.Value }),
            },
            "worldInformationRanking" => new
            {
                items = Page(ByStage(world), field).Select(hero => new { avatar = Figure(hero.Hero), lastStageClearedId = hero.Value }),
            },
            "myAdventureCpRanking" => Mine(ByCp(world), field) is var (rank, id, cp) ? new { rank, userDocument = new { id, cp } } : null,
            "myWorldInformationRanking" => Mine(ByStage(world), field) is var (rank, id, stage)
                ? new { rank, userDocument = new { id, lastStageClearedId = stage } }
                : null,
            "craftRanking" => ByCrafts(world, field),
            "equipmentRanking" => ByEquipment(world, field),
            _ => throw new FormatException($"Nobody knows of {field.Name}."),
        };
    }

    private static object? StateAnswer(LocalNetHost net, IWorldState world, Question field) => field.Name switch
    {
        "agent" => AddressOf(field, "address") is var agent && world.GetAccountState(Addresses.Agent).GetState(agent) is not null
            ? new
            {
                address = agent.ToString(),
                avatarStates = world.GetHeroes(world.GetAgentState(agent)!.AvatarAddresses.Values).Select(Short),
            }
            : null,
        "pledge" => world.GetLegacyState(AddressOf(field, "agentAddress").GetPledgeAddress()) is List pledge
            ? new
            {
                patronAddress = (string?)pledge[0].ToAddress().ToString(), approved = pledge[1].ToBoolean(), zida = pledge[2].ToInteger(),
            }
            : new { patronAddress = (string?)null, approved = false, zida = 0 },
        "avatars" => world.GetHeroes([.. field.GetAll<string>("addresses").Select(address => new Address(address))]).Select(Short),
        "arenaParticipants" => Arena.GetParticipants(net),
        _ => throw new FormatException($"Nobody knows of {field.Name}."),
    };

    private static Question Inner(Question field, string name) =>
        field.Fields.FirstOrDefault(inner => inner.Name == name) ?? throw new FormatException($"{field.Name} lacks {name}.");

    private static Address AddressOf(Question field, string argument) => new(field.Get<string>(argument));

    private static object Short(AvatarState hero) => new { address = hero.Address.ToString(), hero.Name, hero.Level };

    private static object Figure(AvatarState hero) =>
        new { armorId = hero.GetArmorId(), portraitId = hero.GetPortraitId(), @object = Short(hero) };

    private static IEnumerable<object> Blocks(LocalNetHost net, Question field) =>
        Blocks(net, field.Get("offset", 0L), field.Get("limit", 1));

    private static IEnumerable<object> Blocks(LocalNetHost net, long offset, int count)
    {
        for (var index = Math.Max(0, offset); index < net.Chain.Count && index - offset < count; index++)
        {
            yield return new { hash = net.Chain[index].Hash.ToString() };
        }
    }

    /// <summary>How often each look was chosen for equipment of one's own design.</summary>
    private static IEnumerable<object> OwnDesigns(IWorldState world) => world.GetHeroes()
        .SelectMany(hero => hero.Inventory.Equipments)
        .Where(equipment => equipment.ByCustomCraft)
        .GroupBy(equipment => (equipment.ItemSubType, equipment.IconId))
        .Select(same => new { itemSubType = same.Key.ItemSubType, iconId = same.Key.IconId, count = same.LongCount() });

    private static IEnumerable<(AvatarState Hero, long Value)> Page((AvatarState Hero, long Value)[] ranking, Question field) =>
        ranking.Skip(field.Get("skip", 0)).Take(field.Get("take", 100));

    private static (int Rank, string Id, long Value)? Mine((AvatarState Hero, long Value)[] ranking, Question field)
    {
        var index = Array.FindIndex(ranking, hero => hero.Hero.Address == AddressOf(field, "address"));
        return index < 0 ? null : (index + 1, ranking[index].Hero.Address.ToHex(), ranking[index].Value);
    }

    internal sealed record Request(string? Query, JsonObject? Variables);
}
