namespace Libzarn.Blockchain.Renderers;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Common;
using Libzarn.Types.Blocks;
using Serilog;
using Serilog.Events;
using Tagvex.Types;

/// <summary>Writes into the log what another renderer is told, and how it fails.</summary>
public class LoggedRenderer(IRenderer renderer, ILogger logger, LogEventLevel level = LogEventLevel.Debug) : IRenderer
{
    public IRenderer Renderer { get; } = renderer;

    public LogEventLevel Level { get; } = level;

    protected ILogger Logger { get; } = logger
        .ForContext<LoggedRenderer>()
        .ForContext("Source", nameof(LoggedRenderer))
        .ForContext(renderer.GetType());

    public void RenderBlock(Block oldTip, Block newTip) =>
        LogBlockRendering(nameof(RenderBlock), oldTip, newTip, Renderer.RenderBlock);

    public void RenderRestoration(Block block, Block tip) =>
        LogBlockRendering(nameof(RenderRestoration), block, tip, Renderer.RenderRestoration);

    protected void LogBlockRendering(string methodName, Block oldTip, Block newTip, Action<Block, Block> callback) => LogRendering(
        "{MethodName}() for #{NewIndex} {NewHash} (was #{OldIndex} {OldHash})",
        [methodName, newTip.Index, newTip.Hash, oldTip.Index, oldTip.Hash],
        () => callback(oldTip, newTip));

    protected void LogRendering(string call, object[] properties, System.Action render)
    {
        Logger.Write(Level, $"Invoking {call}...", properties);
        try
        {
            render();
        }
        catch (Exception e)
        {
            Logger.Error(e, $"An exception was thrown during {call}", properties);
            throw;
        }

        Logger.Write(Level, $"Invoked {call}", properties);
    }
}

/// <inheritdoc/>
public class LoggedActionRenderer(IActionRenderer renderer, ILogger logger, LogEventLevel level = LogEventLevel.Debug)
    : LoggedRenderer(renderer, logger, level), IActionRenderer
{
    public IActionRenderer ActionRenderer { get; } = renderer;

    public void RenderAction(IValue action, ICommittedActionContext context, HashDigest<SHA256> nextState) =>
        LogActionRendering(nameof(RenderAction), action, context, () => ActionRenderer.RenderAction(action, context, nextState));

    public void RenderActionError(IValue action, ICommittedActionContext context, Exception exception) =>
        LogActionRendering(nameof(RenderActionError), action, context, () => ActionRenderer.RenderActionError(action, context, exception));

    public void RenderBlockEnd(Block oldTip, Block newTip) =>
        LogBlockRendering(nameof(RenderBlockEnd), oldTip, newTip, ActionRenderer.RenderBlockEnd);

    private void LogActionRendering(string methodName, IValue action, ICommittedActionContext context, System.Action callback) =>
        LogRendering(
            "{MethodName}() for an action {ActionType} at block #{BlockIndex}",
            [methodName, action.GetType(), context.BlockIndex],
            callback);
}
