namespace Velmora.UI;

using System.Text;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;

/// <summary>Celebrates a land whose last stage was won.</summary>
public sealed partial class WorldClearPopup : PopupWidget
{
    private static readonly (int Value, string Sign)[] Numerals =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"),
        (5, "V"), (4, "IV"), (1, "I"),
    ];

    public required Image Land { get; init; }

    public required Label WorldIdText { get; init; }

    public required Label WorldNameText { get; init; }

    /// <summary>Says that the land is awake, or after the last one that all are.</summary>
    public required Label ToldText { get; init; }

    public required PushButton CloseButton { get; init; }

    public bool Displaying => IsActive();

    public void Show(int worldId, string worldName, bool ignoreShowAnimation = false)
    {
        WorldIdText.Text = IntToRoman(worldId);
        WorldNameText.Text = worldName;
        ToldText.Text = L10nManager.Localize(
            TableSheets.Instance.WorldSheet.ContainsKey(worldId + 1) ? "UI_WORLD_CLEAR" : "UI_WORLD_CLEAR_LAST");
        Land.Sprite = Assets.Load<Sprite>($"map/land/{WorldMapWorld.LandOf(worldId)}");
        Show(ignoreShowAnimation);
    }

    internal static string IntToRoman(int number)
    {
        var text = new StringBuilder();
        foreach (var (value, sign) in Numerals)
        {
            for (; number >= value; number -= value)
            {
                text.Append(sign);
            }
        }

        return text.ToString();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseButton.SetAction(() => Close());
        SubmitWidget = CloseButton.Press;
    }
}
