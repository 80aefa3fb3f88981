namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;

/// <summary>Effects in four moments, a row for each.</summary>
internal static class EffectPages
{
    private static readonly float[] Moments = [.06f, .2f, .36f, .55f, .8f];

    public static IEnumerable<Page> All =>
    [
        Sheet("effect-hits", .9f, Each("BattleAttack01VFX"), [.. Elements("blowattack_m_{0}")]),
        Sheet("effect-cuts", .9f, Each("BattleAttackCritical01VFX"), [.. Elements("doubleattack_m_{0}")]),
        Sheet("effect-casts", .9f, Each("buff_dispel_success"), [.. Elements("casting_{0}")]),
        Sheet("effect-areas", .55f, Each("FenrirSkillVFX"), [.. Elements("blowattack_m_{0}_area")]),
        Sheet("effect-buffs", .9f, Each("BattleHeal01VFX", "BattleLevelUp01VFX"), ["buff_plus_ATK_casting", "buff_minus_DEF_casting", "buff_plus_HP", "buff_Stun"]),
        Sheet("effect-rewards", .9f, Each("QuestRewardVFX", "BattleSummonVFX"), ["DropItemInventoryVFX", "EmotionHeartVFX", "buffremovalattack_m_wind", "ItemMoveVFX"]),
    ];

    private static string[] Each(params string[] names) => names;

    private static IEnumerable<string> Elements(string pattern) => Essence.Elements.Select(e => pattern.Replace("{0}", e.Name, StringComparison.Ordinal));

    private static Page Sheet(string page, float scale, string[] first, string[] rest) => new(page, () =>
    {
        var names = first.Concat(rest).ToArray();
        var high = 7.2f / names.Length;
        return Theatre.Draw(
            () =>
            {
                for (var row = 0; row < names.Length; row++)
                {
                    for (var i = 0; i < Moments.Length; i++)
                    {
                        var (x, y) = (-6.4f + (12.8f * (i + .5f) / Moments.Length), 3.6f - (high * (row + .88f)));
                        Theatre.Put(HeroFigure.Create(new(10210000 + (row % 5 * 1000), row % 6)), x, y, .36f * high * scale).Play("Idle", true);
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
                        Theatre.Put(effect, -6.4f + (12.8f * (i + .5f) / Moments.Length), 3.6f - (high * (row + .88f)) + (IsBlow(names[row]) ? .36f * high * scale : 0), .36f * high * scale);
                    }
                }

                host.Advance(last - now);
            });
    });

    private static bool IsBlow(string name) => name.Contains("attack_", StringComparison.Ordinal) && !name.EndsWith("_area", StringComparison.Ordinal) && !name.StartsWith("casting", StringComparison.Ordinal)
        || name.Contains("Attack", StringComparison.Ordinal) || name is "buff_dispel_success" or "QuestRewardVFX" or "DropItemInventoryVFX" or "ItemMoveVFX";
}
