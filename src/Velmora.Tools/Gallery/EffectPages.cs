namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;

/// <summary>Effects in four moments, a row for each.</summary>
internal static class EffectPages
{
    private static readonly float[] Moments = [.06f, .2f, .36f, .55f, .8f];

    private static readonly string[] Kinds =
    [
        "blowattack_m_{0}", "doubleattack_m_{0}", "buffremovalattack_m_{0}", "casting_{0}", "blowattack_m_{0}_area",
    ];

    private static readonly string[] Others =
    [
        "BattleAttack01VFX", "BattleAttackCritical01VFX", "BattleHeal01VFX", "BattleLevelUp01VFX", "BattleSummonVFX",
        "buff_plus_ATK_casting", "buff_minus_DEF_casting", "buff_Stun",
        "QuestRewardVFX", "DropItemInventoryVFX", "EmotionHeartVFX",
    ];

    public static IEnumerable<Page> All =>
    [
        .. Kinds.Select(kind => Sheet(
            "effect-" + kind.Replace("_{0}", string.Empty, StringComparison.Ordinal),
            [.. Essence.Elements.Select(e => kind.Replace("{0}", e.Name, StringComparison.Ordinal))])),
        .. Others.Chunk(4).Select((names, i) => Sheet($"effect-{i + 1}", names)),
    ];

    private static Page Sheet(string page, string[] names) => new(page, () =>
    {
        var high = 7.2f / names.Length;
        var scale = .34f * high;
        return Theatre.Draw(
            () =>
            {
                for (var row = 0; row < names.Length; row++)
                {
                    for (var i = 0; i < Moments.Length; i++)
                    {
                        var x = -6.4f + (12.8f * (i + .5f) / Moments.Length);
                        var y = 3.6f - (high * (row + .9f));
                        Theatre.Put(HeroFigure.Create(new(10210000 + (row % 5 * 1000), row % 6)), x, y, scale).Play("Idle", true);
                    }
                }
            },
            host =>
            {
                // The later a moment, the earlier its effect begins.
                var last = Moments[^1];
                var now = 0f;
                for (var i = Moments.Length - 1; i >= 0; i--)
                {
                    var begin = last - Moments[i];
                    host.Advance(begin - now);
                    now = begin;
                    for (var row = 0; row < names.Length; row++)
                    {
                        var effect = Assets.Load<Effect>(names[row])!.Create();

                        // Of two strikes the second one comes later.
                        effect.Find(i < 2 ? "second" : "first")?.SetActive(false);
                        effect.Find("finisher")?.SetActive(false);
                        Theatre.Put(
                            effect, -6.4f + (12.8f * (i + .5f) / Moments.Length),
                            3.6f - (high * (row + .9f)) + (IsBlow(names[row]) ? scale : 0), scale);
                    }
                }

                host.Advance(last - now);
            });
    });

    private static bool IsBlow(string name) => name.Contains("attack_", StringComparison.Ordinal)
        && !name.EndsWith("_area", StringComparison.Ordinal)
        && !name.StartsWith("casting", StringComparison.Ordinal)
        || name.Contains("Attack", StringComparison.Ordinal)
        || name is "buff_dispel_success" or "QuestRewardVFX" or "DropItemInventoryVFX" or "ItemMoveVFX";
}
