namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.Lookup;
using Velmora.ViewData;

/// <summary>A stone on the road through a land: one stage.</summary>
public sealed class WorldMapStage : Component
{
    private static readonly Colour AsleepFace = 0x8d7fb5;

    private Tween? _pulse;

    public enum State
    {
        Asleep,
        Won,
        Next,
    }

    public required Image Stone { get; init; }

    /// <summary>The face of the boss who waits here.</summary>
    public required Image Face { get; init; }

    public required SceneObject FaceFrame { get; init; }

    public required Button Button { get; init; }

    public required Label ButtonText { get; init; }

    public required SceneObject LockImage { get; init; }

    public required SceneObject SelectedImage { get; init; }

    public required SceneObject Flag { get; init; }

    public required Label FlagText { get; init; }

    public required Badge HasNotificationImage { get; init; }

    /// <param name="state">How far the hero has come.</param>
    /// <param name="number">The number that players know.</param>
    /// <param name="boss">Whether a boss waits on the stage, and how great it is.</param>
    /// <param name="bossId">The creature that is the boss.</param>
    /// <param name="season">The season of the event, when the road leads through its dungeon.</param>
    public void Show(State state, string number, BossType boss, int? bossId = null, EventType season = EventType.Default)
    {
        var icon = WorldMapDataHelper.GetStageIcon(boss, season);
        Stone.Rect.LocalScale = new(icon.Scale, icon.Scale, 1);
        SelectedImage.Get<Image>()!.Colour = icon.SelectedColor;
        var isMarked = state == State.Next || boss != BossType.None;
        Stone.Sprite = Assets.Load<Sprite>("map/stone/" + (icon.Stone ?? state.ToString().ToLowerInvariant()));
        FaceFrame.SetActive(bossId is not null);
        if (bossId is { } id)
        {
            Face.Sprite = SpriteHelper.GetCharacterIcon(id);
            Face.Colour = state == State.Asleep ? AsleepFace : Colour.White;
        }

        ButtonText.Look = (state == State.Won ? Look.PaperValue : Look.OnSleep).Letters;
        ButtonText.Text = FlagText.Text = number;
        ButtonText.SceneObject.SetActive(!isMarked);
        Flag.SetActive(isMarked);
        Flag.Get<Image>()!.Sprite = (state switch { State.Next => Dye.Ember, State.Won => Dye.Leaf, _ => Dye.Heather }).Of("flag");
        LockImage.SetActive(state == State.Asleep);
        Choose(false, false);
    }

    public void Choose(bool isSelected, bool isCalling)
    {
        if (isSelected != SelectedImage.ActiveSelf)
        {
            _pulse?.Kill();
            Transform.LocalScale = Vector3.One;
            _pulse = isSelected ? Transform.Scale(1.2f, 1).Ease(Ease.Linear).Loops(-1, LoopType.YoYo) : null;
        }

        SelectedImage.SetActive(isSelected);
        HasNotificationImage.Show(isCalling && !isSelected);
    }
}
