namespace Velmora.Tests;

using System.Runtime.CompilerServices;
using Velmora.Tests.Chains;

/// <summary>
/// The rules' settings hold for the whole program, and tests run beside each other in any order: they find the same ones
/// from the start. A test that needs a setting nobody else reads makes it itself.
/// </summary>
internal static class Settings
{
    [ModuleInitializer]
    internal static void Install() => RuntimeHelpers.RunClassConstructor(typeof(GameNetwork).TypeHandle);
}
