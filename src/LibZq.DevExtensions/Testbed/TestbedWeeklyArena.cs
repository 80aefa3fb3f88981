namespace Velmora.Testbed;

/// <summary>Those who meet in the arena of a week.</summary>
public sealed record TestbedWeeklyArena(TestbedSell.Seller[] Avatars) : BaseTestbedModel;
