/*
 * Keeps the entry points of older battles, with their own rules on logging, experience and rune
 * power. They share Gain, ChangeLevel and AddRuneSkill with the current methods, so a change there
 * reaches them too.
 */
namespace Velmora.Model;

using Velmora.Helper;
using Velmora.Model.BattleStatus;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>What players were and did in older battles.</summary>
public partial class Player
{
    public virtual void SpawnV1()
    {
        InitAIV1();
        Simulator.Log.Add(new SpawnPlayer(Clone()));
    }

    public virtual void SpawnV2()
    {
        InitAIV2();
        Simulator.Log.Add(new SpawnPlayer(Clone()));
    }

    /// <summary>Does not stop at the last level, and fails beyond it.</summary>
    public void GetExp2(long waveExp, bool log = false)
    {
        // Added first, as the check compares the new total with Max.
        Gain(waveExp, log);
        if (Exp.Current >= Exp.Max)
        {
            ChangeLevel(CharacterLevelSheet.GetLevel(Exp.Current));
        }
    }

    public void GetExp3(long waveExp, bool log = false) => GetExp(waveExp, log);

    public void SetRuneV1(List<RuneState> runes, RuneOptionSheet runeOptionSheet, SkillSheet skillSheet)
    {
        foreach (var option in runeOptionSheet.OptionsOf(runes))
        {
            AddRuneAsCostume(option);
            // Power beyond the range of int throws instead of wrapping; it is read after
            // AddRuneAsCostume has handled the same option.
            AddRuneSkill(option, skillSheet, checked((int)RuneHelper.GetSkillPower(option, Stats)));
        }
    }
}
