namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.Model.Buff;
using Velmora.Model.Stat;

/// <summary>Life, level and what works on a fighter, over his head.</summary>
public sealed partial class HpBar : ProgressBar
{
    public required BuffLayout BuffLayout { get; init; }

    public required Label LevelText { get; init; }

    /// <summary>Life that a buff adds for a while.</summary>
    public required Bar AdditionalSlider { get; init; }

    /// <summary>Glitters while the fighter has life that a buff has lent him.</summary>
    public required Burst LentLife { get; init; }

    /// <summary>How far up there is something to read: the bar alone, or what works on the fighter, too.</summary>
    public float ReadableHeight => BuffLayout.IsEmpty ? Height + Overhang : 58;

    public void Set(long current, long additional, long max)
    {
        SetText(current, max);
        SetValue((float)Math.Min(current, max - additional) / Math.Max(1, max));
        AdditionalSlider.SceneObject.SetActive(additional > 0);
        AdditionalSlider.Value = additional > 0 ? (float)current / max : 0;
    }

    public void SetLevel(int level) => LevelText.Text = level.ToString(CultureInfo.InvariantCulture);

    public void SetBuffs(IReadOnlyDictionary<int, Buff> buffs)
    {
        BuffLayout.SetBuff(buffs);
        LentLife.SceneObject.SetActive(BuffLayout.HasBuff(StatType.HP));
        if (BuffLayout.IsBuffAdded(StatType.HP))
        {
            LentLife.Play();
        }
    }
}
