namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.Model.Buff;

/// <summary>Life, level and what works on a fighter, over his head.</summary>
public sealed partial class HpBar : ProgressBar
{
    public required BuffLayout buffLayout { get; init; }

    public required Label levelText { get; init; }

    /// <summary>Life that is only lent.</summary>
    public required Bar additionalSlider { get; init; }

    public void Set(long current, long additional, long max)
    {
        SetText($"{current} / {max}");
        SetValue((float)Math.Min(current, max - additional) / Math.Max(1, max));
        additionalSlider.SceneObject.SetActive(additional > 0);
        additionalSlider.Value = additional > 0 ? (float)current / max : 0;
    }

    public void SetLevel(int level) => levelText.Text = level.ToString(CultureInfo.InvariantCulture);

    public void SetBuffs(IReadOnlyDictionary<int, Buff> buffs) => buffLayout.SetBuff(buffs);
}
