namespace Velmora.LocalNet;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Velmora.GameData;
using Velmora.GameData.Checks;
using Velmora.LocalNet.Node;
using Velmora.LocalNet.Services;
using Velmora.Network;
using Velmora.Rpc;

/// <summary>What builders and tests may ask of the network beyond what a real one offers.</summary>
internal static class LocalRoutes
{
    public const string Root = "/local";

    public static void Map(
        WebApplication web, NodeChain node, Hub hub, Newcomers newcomers, Switches switches, RequestLog requests, Lodgers lodgers)
    {
        var local = web.MapGroup(Root);
        local.MapGet("/status", () => new { tip = node.Chain.Tip.Index, joined = hub.Joined });
        local.MapGet("/requests", () => requests.All);
        local.MapGet("/stay", lodgers.Host);
        local.MapPost("/blocks", async (string? count, CancellationToken asker) =>
        {
            if (!int.TryParse(count, NumberStyles.None, CultureInfo.InvariantCulture, out var blocks))
            {
                return Refuse("The count must be a whole number, as in count=2000.");
            }

            await node.ProduceAsync(blocks, asker);
            return Results.Ok(node.Chain.Tip.Index);
        });
        local.MapPost("/pledge", (string? agent) => Refusing(() => newcomers.Welcome(AddressOf(agent)).ToString()));
        local.MapPost("/fund", (string? agent, string? amount) => Refusing(() =>
            long.TryParse(amount, NumberStyles.None, CultureInfo.InvariantCulture, out var coins) && coins > 0
                ? newcomers.Fund(AddressOf(agent), coins).ToString()
                : throw new FormatException("The amount must be a whole number above 0, as in amount=500.")));
        local.MapPost("/patch", async (string? table, HttpRequest request) =>
        {
            using var reader = new StreamReader(request.Body);
            var csv = CsvTable.WithPlainEnds(await reader.ReadToEndAsync());
            return Refusing(() =>
            {
                RequireNamed(table, nameof(table));
                var findings = Tables.Check(node.Chain.Now(), table, csv).ToArray();
                return findings is []
                    ? node.SendAlone(Role.Operator, Tables.Patch(table, csv)).ToString()
                    : throw new FormatException(string.Join<Finding>('\n', findings));
            });
        });
        local.MapPost("/switches", (Switch?[] wanted) => Refusing(() =>
        {
            switches.Add([.. wanted.Select(item => item is { On: not null, Do: not null }
                ? item
                : throw new FormatException("A switch names where and what."))]);
            return string.Empty;
        }));
        local.MapDelete("/switches", switches.Clear);
        local.MapPost("/push", (string method, int code = 0, string message = "") =>
        {
            switch (method)
            {
                case nameof(IActionEvaluationHubReceiver.OnException):
                    hub.Push(method, code, message);
                    break;
                case nameof(IActionEvaluationHubReceiver.OnReorged):
                    var tip = node.Chain.Tip;
                    hub.Push(method, tip.Hash.ToByteArray(), StatePayload.Compress(tip.MarshalBlock()), tip.Hash.ToByteArray());
                    break;
                case nameof(IActionEvaluationHubReceiver.OnPreloadStart):
                case nameof(IActionEvaluationHubReceiver.OnPreloadEnd):
                    hub.Push(method);
                    break;
                default:
                    return Results.BadRequest($"Nothing is pushed as {method}.");
            }

            return Results.Ok();
        });
    }

    /// <summary>Whoever has asked for what cannot be is told why.</summary>
    public static IResult Refusing(Func<IResult> answer)
    {
        try
        {
            return answer();
        }
        catch (Exception e) when (e is FormatException or ArgumentException or KeyNotFoundException or OverflowException)
        {
            return Refuse(e.Message);
        }
    }

    private static IResult Refuse(string reason) => Results.Text(reason, statusCode: StatusCodes.Status400BadRequest);

    private static Address AddressOf(string? agent)
    {
        RequireNamed(agent, nameof(agent));
        return new(agent);
    }

    private static void RequireNamed([NotNull] string? text, string name)
    {
        if (string.IsNullOrEmpty(text))
        {
            throw new FormatException($"The request does not name the {name}: {name}=… is missing.");
        }
    }

    private static IResult Refusing(Func<string> answer) => Refusing(() => Results.Text(answer()));
}
