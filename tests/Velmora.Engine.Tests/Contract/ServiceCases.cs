/*
 * Checks services through what the host recorded of them, and the asset store through the identity
 * of what it hands out.
 */
namespace Velmora.Engine.Tests;

using System.Text;

/// <summary>The machine around the program.</summary>
internal static class ServiceCases
{
    public static readonly Cases All = new()
    {
        ["only addresses of the web are opened"] = host =>
        {
            EngineHost.Current.Services.System.OpenUrl("file:///etc/passwd");
            EngineHost.Current.Services.System.OpenUrl("https://example.org/a");
            Assert.Equal(["https://example.org/a"], host.Recorded.System.Opened);
        },
        ["what is still in use stays the same when it is released"] = host =>
        {
            Assets.AddSource(name => name == "kept" ? new StringBuilder(name) : null);
            var kept = Assets.Load<StringBuilder>("kept");
            // The source builds a new object at each call, so loading again from it would fail the
            // check for sameness below.
            Assets.Release("kept");
            Assert.Same(kept, Assets.Load<StringBuilder>("kept"));
        },
    };
}
