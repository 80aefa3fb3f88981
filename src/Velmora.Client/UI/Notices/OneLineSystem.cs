namespace Velmora.UI;

/// <summary>Short messages below the header bar. One that waits already is not added again.</summary>
public sealed partial class OneLineSystem : MessageSystem<OneLineSystem>;
