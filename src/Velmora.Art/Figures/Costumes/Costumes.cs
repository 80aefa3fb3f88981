namespace Velmora.Art;

using System;

/// <summary>Full costumes by their ids.</summary>
internal static class Costumes
{
    private static readonly Dictionary<int, Func<Guise>> All = new()
    {
        [40100001] = VillageFolk.Rookie, [40100002] = VillageFolk.Woodcutter, [40100003] = VillageFolk.LanternKeeper,
        [40100004] = VillageFolk.MeadowPiper, [40100005] = VillageFolk.BeeWarden, [40100006] = VillageFolk.RiverFerryman,
        [40100007] = HallFolk.MineCaptain, [40100008] = HallFolk.BellFounder,
        [40100009] = HallFolk.NightBaker, [40100010] = HallFolk.HallGuard, [40100011] = HallFolk.RavenClerk,
        [40100012] = HallFolk.AshDancer, [40100013] = FarFolk.FrostRider, [40100014] = FarFolk.MistSailor,
        [40100015] = FarFolk.GraveGardener, [40100042] = FarFolk.WolfOfTheLastFire,
        [40100043] = FarFolk.HeronOfTheLastStorm, [40100059] = FarFolk.HeartOfTheTree,
    };

    /// <summary>The costume on a standing hero. Ids without a costume show the first one.</summary>
    public static Figure Draw(int id) => All.GetValueOrDefault(id, VillageFolk.Rookie)().Draw($"costume/{id}");
}
