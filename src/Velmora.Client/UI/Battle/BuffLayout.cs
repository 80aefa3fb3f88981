namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Buff;
using Velmora.Model.Stat;
using Velmora.ViewData;

/// <summary>What works on a fighter, in a row of small rounds.</summary>
public sealed class BuffLayout : Component
{
    private IReadOnlyDictionary<int, Buff> _buffs = new Dictionary<int, Buff>();
    private HashSet<Buff> _added = [];
    private Buff[] _shown = [];

    public required IReadOnlyList<BuffIcon> Pool { get; init; }

    public bool IsEmpty => _shown.Length == 0;

    /// <summary>Shows these buffs; new and renewed ones sparkle.</summary>
    public void SetBuff(IReadOnlyDictionary<int, Buff>? buffs)
    {
        if (buffs is null)
        {
            Clear();
            return;
        }

        _added =
        [
            .. buffs.Where(buff => !_buffs.TryGetValue(buff.Key, out var known) || known.RemainedDuration < buff.Value.RemainedDuration)
                .Select(buff => buff.Value),
        ];
        _buffs = buffs.ToDictionary();
        _shown = [.. buffs.Values.Where(buff => buff.RemainedDuration > 0).OrderBy(buff => buff.BuffInfo.Id).Take(Pool.Count)];
        for (var i = 0; i < Pool.Count; i++)
        {
            var icon = Pool[i].Image;
            icon.SceneObject.SetActive(i < _shown.Length);
            if (i < _shown.Length)
            {
                icon.Sprite = _shown[i].GetIcon();
                Pool[i].RemainedDurationText.Text = $"{_shown[i].RemainedDuration}";
                if (_added.Contains(_shown[i]))
                {
                    Pool[i].Sparkle.Play();
                }
            }
        }
    }

    /// <summary>Lets the signs of the buffs be pressed.</summary>
    public void SetAction(Action<RectTransform, Buff> action)
    {
        foreach (var (image, i) in Pool.Select((icon, i) => (icon.Image, i)))
        {
            image.TakesHits = true;
            new Box(image.SceneObject).With(new Button()).SetAction(() => action(image.Rect, _shown[i]));
        }
    }

    public bool IsBuffAdded(StatType stat) => _added.Any(buff => IsOf(buff, stat));

    public bool HasBuff(StatType stat) => _buffs.Values.Any(buff => IsOf(buff, stat));

    protected override void OnDeactivated() => Clear();

    private static bool IsOf(Buff buff, StatType stat) => buff is StatBuff { RowData.StatType: var own } && own == stat;

    private void Clear()
    {
        _buffs = new Dictionary<int, Buff>(); // in the next fight all are new
        _shown = [];
        foreach (var icon in Pool)
        {
            icon.Image.SceneObject.SetActive(false);
        }
    }
}

public sealed record BuffIcon(Image Image, Label RemainedDurationText, Burst Sparkle);

internal static class BuffLayouts
{
    /// <summary>Small rounds with the turns that are left.</summary>
    public static BuffLayout Buffs(this Box box, At at, Align alignment)
    {
        var row = box.Row(at, 4, alignment);
        return row.With(new BuffLayout
        {
            Pool = [.. Enumerable.Range(0, 7).Select(_ =>
            {
                var icon = row.Image(At.Size(30, 30), null);
                Box sign = new(icon.SceneObject);
                return new BuffIcon(
                    icon, sign.Label(At.Fill(0, 0, -2, -4), Look.Count.At(13)), sign.Burst(At.Center(), "StageProgressBarVFX"));
            })],
        });
    }
}
