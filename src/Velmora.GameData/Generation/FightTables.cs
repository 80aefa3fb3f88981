namespace Velmora.GameData.Generation;

using Velmora.Model.Elemental;

/// <summary>Fighters, levels, and what the bosses of the lands can do.</summary>
internal static class FightTables
{
    private const int Player = 100010;
    private const int LastLevel = 999;

    public static void Write(Generator g)
    {
        Characters(g);
        Levels(g);
        EnemySkills(g);

        var buffs = g.New("BuffSheet");
        foreach (var row in g.Hand("StatBuffSheet").Rows)
        {
            buffs.Add(row[..8], $"icon_buff_{row[5]}");
        }
    }

    private static void Characters(Generator g)
    {
        var table = g.New("CharacterSheet");
        var b = g.Balance;
        table.Add(
            Player, "S", ElementalType.Normal,
            b["player_hp"], b["player_atk"], b["player_def"], b["player_cri"], b["player_hit"], b["player_spd"],
            b["player_level_hp"], b["player_level_atk"], b["player_level_def"], 0, b["player_level_hit"], 0, 1.5, 3);
        foreach (var monster in g.Design.Monsters)
        {
            table.Add(
                monster.Id, monster.Size, g.Design.Lands[monster.Land - 1].Element,
                b["monster_hp"] * monster.Hp, b["monster_atk"] * monster.Atk, b["monster_def"] * monster.Def,
                b["monster_cri"], b["monster_hit"], b["monster_spd"] + monster.Spd,
                b["monster_level_hp"] * monster.Hp, b["monster_level_atk"] * monster.Atk, b["monster_level_def"] * monster.Def,
                0, b["monster_level_hit"], 0, monster.Number >= 6 ? 2.5 : 1.5, monster.Number >= 6 ? 1 : 2);
        }
    }

    /// <summary>The last level is out of reach, since nothing can grow beyond the table.</summary>
    private static void Levels(Generator g)
    {
        var table = g.New("CharacterLevelSheet");
        long exp = 0;
        for (var level = 1; level <= LastLevel; level++)
        {
            var need = level == LastLevel ? 1_000_000_000_000 : g.Balance.ExpNeed(level);
            table.Add(level, exp, need);
            exp += need;
        }
    }

    /// <summary>A middle boss strikes hard, a last boss also sweeps, each in its land's element.</summary>
    private static void EnemySkills(Generator g)
    {
        var table = g.New("EnemySkillSheet");
        foreach (var land in g.Design.Lands)
        {
            var attack = 100000 + (10000 * (int)land.Element);
            table.Add(table.Rows.Count + 1, land.Monster(6), attack + 1);
            table.Add(table.Rows.Count + 1, land.Monster(7), attack + 2);
            table.Add(table.Rows.Count + 1, land.Monster(7), attack + 3);
        }
    }
}
