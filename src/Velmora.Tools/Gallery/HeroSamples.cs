namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>Heroes that are looked at, one's own and others'.</summary>
internal static class HeroSamples
{
    private static readonly string[] Signs =
        ["RUNESTONE_RERIZ_HOWL", "RUNESTONE_THORN", "RUNE_GOLDENLEAF", "", "RUNESTONE_EMBER", "RUNESTONE_LEECH", "", ""];

    public static IEnumerable<Page> All =>
    [
        Views.Of<AvatarInfoPopup>("magic-hero"), Views.Of<AvatarInfoPopup>("magic-hero-narrow", width: 1024, height: 768),
        Views.Of<FriendInfoPopup>("magic-friend", behind: "place/lobby"),
    ];

    [Sample]
    private static void Fill(AvatarInfoPopup popup)
    {
        HeaderSamples.Over(popup, AssetVisibleState.CurrencyOnly);
        popup.nicknameText.Text = "<#ffcf7a>Lv. 360</color> Rowan";
        popup.arenaButton.Badge.Show();
    }

    [Sample]
    private static void Fill(FriendInfoPopup popup)
    {
        PlacePages.Hero(new Box(popup.stand.SceneObject));
        (popup.nicknameText.Text, popup.cpText.Text) = ("Lv. 98 Wren", "36,480");
        string[] numbers = ["6,240", "980", "412", "18%", "260", "121"], names = ["HP", "ATK", "DEF", "CRI", "HIT", "SPD"];
        for (var i = 0; i < numbers.Length; i++)
        {
            (popup.avatarStats.statViews[i].Name.Text, popup.avatarStats.statViews[i].Value.Text) = (names[i], numbers[i]);
        }

        int[] grades = [4, 4, 3, 5, 6, 4, 3, 0, 4, 0, 2, 3, 0, 0];
        foreach (var (slot, i) in popup.equipmentSlots.slots.Concat(popup.costumeSlots.slots).Select((slot, i) => (slot, i)))
        {
            slot.cell.Show(
                slot.defaultImage, grades[i], level: i < 7 && grades[i] > 0 ? 9 - i : 0,
                marks: grades[i] > 0 ? CellMarks.None : CellMarks.Wanted);
            Hide(slot.lockImage.SceneObject);
        }

        new Box(popup.titleSocket.SceneObject)
            .Add("Flag", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/flag/wine"), TakesHits = false })
            .Label(At.Fill(12, 0, 12, 1), Look.Flag.At(14), "Lantern Bearer");
        Wear(popup.runeSlots);
    }

    /// <summary>Some are worn, some places wait, the last of each kind is shut.</summary>
    private static void Wear(RuneSlots runes)
    {
        for (var i = 0; i < runes.slots.Count; i++)
        {
            var (slot, sign) = (runes.slots[i], Signs[i]);
            if (sign.Length > 0)
            {
                slot.cell.Show(Goods.Currencies + sign, 1 + (i % 5), level: 30 - (i * 4));
            }

            slot.lockObject.SceneObject.SetActive(i % 4 == 3);
            Hide(slot.lockPriceObject, slot.loadingObject);
        }
    }
}
