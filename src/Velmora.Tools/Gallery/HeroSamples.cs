namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>Heroes that are looked at, one's own and others'.</summary>
internal static class HeroSamples
{
    private static readonly string[] Signs =
        ["RUNESTONE_RERIZ_HOWL", "RUNESTONE_THORN", "RUNE_GOLDENLEAF", "", "RUNESTONE_EMBER", "RUNESTONE_LEECH", "", ""];

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<AvatarInfoPopup>("magic-hero"), Drawn.Of<AvatarInfoPopup>("magic-hero-narrow", width: 1024, height: 768),
        Drawn.Of<AvatarInfoPopup>("magic-hero-wide", width: 1680),
        Drawn.Of<AvatarInfoPopup>("magic-hero-new", _ => SamplePlayer.Tell(level: 2, clearedStage: 2)),
        Drawn.Of<AvatarInfoPopup>("magic-hero-mill", BringMill),
        Drawn.Of<AvatarInfoPopup>("magic-hero-mill-narrow", BringMill, width: 1024, height: 768),
        Drawn.Of<AvatarInfoPopup>("magic-hero-broad", popup => popup.Information.Stand.Show(new HeroLook(40100013))),
        Drawn.Of<AvatarInfoPopup>(
            "magic-hero-broad-narrow", popup => popup.Information.Stand.Show(new HeroLook(40100013)), width: 1024, height: 768),
        Drawn.Of<FriendInfoPopup>("magic-friend", behind: "place/lobby"),
    ];

    [Sample]
    private static void Fill(AvatarInfoPopup popup)
    {
        if (States.Instance.CurrentAvatarState is null)
        {
            SamplePlayer.Tell();
        }

        popup.NicknameText.Text = "<#ffcf7a>Lv. 360</color> Rowan of the Old Oak <size=80%><color=#A68F7E>#1a2b</color></size>";
        popup.ArenaButton.Badge.Show();
    }

    private static void BringMill(AvatarInfoPopup popup)
    {
        popup.GrindButton.Press();
        foreach (var item in popup.Information.Inventory.GetModels(ItemType.Equipment).TakeLast(4))
        {
            popup.GrindModule.Click(item.ItemBase!);
        }
    }

    [Sample]
    private static void Fill(FriendInfoPopup popup)
    {
        PlacePages.Hero(new Box(popup.Stand.SceneObject));
        popup.NicknameText.Text = "Lv. 98 Wren";
        popup.CpText.Text = "36,480";
        string[] numbers = ["6,240", "980", "412", "18%", "260", "121"], names = ["HP", "ATK", "DEF", "CRI", "HIT", "SPD"];
        for (var i = 0; i < numbers.Length; i++)
        {
            popup.AvatarStats.StatViews[i].Name.Text = names[i];
            popup.AvatarStats.StatViews[i].Value.Text = numbers[i];
        }

        int[] grades = [4, 4, 3, 5, 6, 4, 3, 0, 4, 0, 2, 3, 0, 0];
        foreach (var (slot, i) in popup.EquipmentSlots.Slots.Concat(popup.CostumeSlots.Slots).Select((slot, i) => (slot, i)))
        {
            slot.Cell.Show(
                slot.DefaultImage, grades[i], level: i < 7 && grades[i] > 0 ? 9 - i : 0,
                marks: grades[i] > 0 ? CellMarks.None : CellMarks.Wanted);
            Hide(slot.LockImage.SceneObject);
        }

        new Box(popup.TitleSocket.SceneObject)
            .Add("Flag", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/flag/wine"), TakesHits = false })
            .Label(At.Fill(12, 0, 12, 1), Look.Flag.At(14), "Lantern Bearer");
        Wear(popup.RuneSlots);
    }

    /// <summary>Some are worn, some places wait, the last of each kind is shut.</summary>
    private static void Wear(RuneSlots runes)
    {
        for (var i = 0; i < runes.Slots.Count; i++)
        {
            var slot = runes.Slots[i];
            var sign = Signs[i];
            if (sign.Length > 0)
            {
                slot.Cell.Show(Goods.Currencies + sign, 1 + (i % 5), level: 30 - (i * 4));
            }

            slot.LockObject.SceneObject.SetActive(i % 4 == 3);
            Hide(slot.LockPriceObject, slot.LoadingObject);
        }
    }
}
