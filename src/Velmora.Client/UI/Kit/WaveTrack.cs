namespace Velmora.UI;

using System;
using System.Collections.Generic;
using Velmora.Device;
using Velmora.Engine;

/// <summary>How many waves of a fight are won, and how much of the next.</summary>
public sealed class WaveTrack : Component
{
    public required Bar Road { get; init; }

    /// <summary>Sparks at the end of the road, for each enemy who falls.</summary>
    public required Burst Sparks { get; init; }

    public required IReadOnlyList<Mark> Marks { get; init; }

    public int Won
    {
        get;
        set
        {
            var more = value > field;
            field = Math.Clamp(value, 0, Marks.Count);
            Fallen = 0;
            Show();
            if (more && IsActive)
            {
                Marks[field - 1].Medal.Transform.Punch(0.3f, 0.4f, 2).Play();
                Marks[field - 1].Stars.Play();
                AudioController.Instance.PlaySfx(SfxCode.RewardItem);
            }
        }
    }

    /// <summary>The share of the present wave that has fallen, from 0 to 1. With the last of its enemies the wave is won.</summary>
    public float Fallen
    {
        get;
        set
        {
            if (value > field)
            {
                Sparks.Play();
            }

            if (value > 0.999f) // sums of thirds are not quite 1
            {
                Won++;
                return;
            }

            field = Math.Max(value, 0);
            Road.FlowTo((Won + field) / Marks.Count, Won < Marks.Count ? 0.4f : 0.8f); // the last mark is reached slowly
        }
    }

    protected override void OnCreated() => Show();

    private void Show()
    {
        for (var i = 0; i < Marks.Count; i++)
        {
            var isWon = i < Won;
            var isBoss = i == Marks.Count - 1;
            Marks[i].Medal.Sprite = (isWon ? Dye.Amber : isBoss ? Dye.Ember : Dye.Plum).Of("medallion");
            Marks[i].Sign.Sprite = isWon || isBoss ? Assets.Load<Sprite>(isWon ? "icon/check" : "icon/boss") : null;
            Marks[i].Sign.Enabled = Marks[i].Sign.Sprite is not null;
        }
    }

    /// <param name="Medal">Golden once the wave is won.</param>
    /// <param name="Sign">A tick, or the boss who waits there.</param>
    /// <param name="Stars">Fly up in the moment of the victory.</param>
    public readonly record struct Mark(Image Medal, Image Sign, Burst Stars);
}
