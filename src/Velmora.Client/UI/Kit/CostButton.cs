namespace Velmora.UI;

using System;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>One cost of a button. When it does not block, the button works without enough of it, and only shows the lack in red.</summary>
public readonly record struct Cost(string Icon, long Amount, bool IsEnough = true, bool Blocks = true);

/// <summary>A button that says what it takes: amber while the player can pay, heather with red numbers while he cannot.</summary>
public sealed class CostButton : Component
{
    /// <summary>The colour of a price that the player cannot pay.</summary>
    public static readonly Colour Lacking = new(1, 0.56f, 0.52f);

    private readonly List<(SceneObject Whole, Image Icon, Label Amount)> _costs = [];

    /// <summary>What has a price is pressed with the pointer.</summary>
    public required PushButton Button
    {
        get;
        init
        {
            field = value;
            value.HearsKeys = false;
        }
    }

    /// <inheritdoc cref="PushButton.Whole"/>
    public SceneObject Whole => Button.Whole;

    /// <summary>The colour of the button while the player can pay.</summary>
    public Dye Dye { get; init; } = Dye.Amber;

    /// <summary>Whether the costs stand below one another.</summary>
    public bool IsStacked { get; init; }

    /// <summary>Makes room for one more cost.</summary>
    public required Func<Box> Hollow { get; init; }

    public void Ask(params ReadOnlySpan<Cost> costs)
    {
        var isEnough = true;
        Make(costs.Length);
        for (var i = 0; i < costs.Length; i++)
        {
            isEnough &= costs[i].IsEnough || !costs[i].Blocks;
            Fill(i, costs[i].Icon, costs[i].Amount.Parted(), costs[i].IsEnough);
        }

        Button.Interactable = true;
        Button.Dye = isEnough ? Dye : Dye.Heather;
    }

    /// <summary>Blocks the button, and shows the time until it works again.</summary>
    public void Wait(string left)
    {
        Make(1);
        Fill(0, "icon/clock", left, isEnough: true);
        Button.Interactable = false;
    }

    /// <summary>Blocks the button, and shows no costs.</summary>
    public void Sleep()
    {
        Make(0);
        Button.Interactable = false;
    }

    private void Fill(int i, string icon, string text, bool isEnough)
    {
        _costs[i].Icon.Sprite = Assets.Load<Sprite>(icon);
        _costs[i].Amount.Text = text;
        _costs[i].Amount.ColourPrice(isEnough);
    }

    private void Make(int count)
    {
        while (_costs.Count < count)
        {
            var hollow = Hollow();
            Button.Hollows.Add(hollow.SceneObject.Get<Image>()!);
            _costs.Add((hollow.SceneObject, hollow.Image(At.Left(3, 31, 31), null), hollow.Label(
                At.Fill(35, 0, 10, 1), Look.Amount.At(18))));
        }

        for (var i = 0; i < _costs.Count; i++)
        {
            _costs[i].Whole.SetActive(i < count);
        }

        Button.Label!.Margins = new(0, 0, (IsStacked ? Math.Min(1, count) : count) * (CostButtons.HollowWidth + CostButtons.Gap), 0);
    }
}

public static class CostButtons
{
    internal const float HollowWidth = 96, Gap = 6;

    /// <summary>Shows a price in white while the player can pay it, and in red while he cannot.</summary>
    public static void ColourPrice(this Label price, bool canPay) => price.Colour = canPay ? Colour.White : UI.CostButton.Lacking;

    /// <summary>A button with its text at the left and its costs at the right; a narrow one stacks them.</summary>
    public static CostButton CostButton(
        this Box box, At at, string text = "", float size = 22, Dye dye = Dye.Amber, bool isStacked = false)
    {
        var button = box.Button(at, dye, text, size: size);
        Box face = new(button.Face.SceneObject);
        var costs = face.Add("Costs", At.Fill(12, 1, 10, 1), isStacked
            ? new VerticalGroup { Spacing = 1, Alignment = Align.MiddleRight, ControlsHeight = true }
            : new HorizontalGroup { Spacing = Gap, Alignment = Align.MiddleRight });
        return new Box(button.SceneObject).With(new CostButton
        {
            Button = button,
            Dye = dye,
            IsStacked = isStacked,
            Hollow = () => costs.Add(
                "Hollow", At.Size(HollowWidth, 36), new Image { Sprite = Assets.Load<Sprite>("ui/hollow"), TakesHits = false },
                new LayoutItem { Height = new(0, 36, 0) }),
        });
    }
}
