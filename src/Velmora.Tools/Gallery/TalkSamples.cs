namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;

/// <summary>Those who explain and those who tell.</summary>
internal static class TalkSamples
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<LobbyMenu>("town-guide", lobby => Guide(lobby.BtnCombination.Button.Rect, round: true)),
        Views.Of<LobbyMenu>("town-guide-wide", lobby => Guide(lobby.BtnCombination.Button.Rect, round: true), width: 2560, height: 1080),
        Views.Of<LobbyMenu>("town-guide-battle", lobby => Guide((RectTransform)lobby.BtnQuest.Transform, round: false)),
        Views.Of<CombinationMain>("town-guide-workshop", workshop => Guide(workshop.SummonButton.Rect, round: true)),
        Views.Of<LobbyMenu>("town-guide-thing", _ => Speak("TUTORIAL_50006", "UI/Icons/Item/800201")),
        Views.Of<DialogPopup>("town-talk", behind: "place/nest"),
    ];

    [Sample]
    private static void Fill(Tutorial guide)
    {
        var sheet = guide.GuideDialog.Sheet;
        sheet.Figure.Sprite = Assets.Load<Sprite>("folk/pup");
        sheet.Name.Text = L10nManager.Localize("NPC_4_NAME");
        sheet.Words.Text = L10nManager.Localize("TUTORIAL_1");
        for (var i = 0; i < guide.GuideDialog.EmojiList.Count; i++)
        {
            guide.GuideDialog.EmojiList[i].SetActive(i == 1);
        }
    }

    /// <summary>Words about something that is no part of the screen.</summary>
    private static void Speak(string key, string picture)
    {
        var guide = TemplateStage.Open("UI/Prefabs/UI_Tutorial").GetInChildren<Tutorial>()!;
        guide.GuideDialog.Sheet.Words.Text = L10nManager.Localize(key);
        guide.GuideImage.Sprite = Assets.Load<Sprite>(picture);
        guide.GuideImage.SceneObject.SetActive(true);
        guide.GuideArrow.SceneObject.SetActive(false);
        guide.Background.Play(null);
    }

    private static void Guide(RectTransform target, bool round)
    {
        var guide = TemplateStage.Open("UI/Prefabs/UI_Tutorial").GetInChildren<Tutorial>()!;
        var screen = target.SceneObject.GetInParents<Widget>()!.SceneObject;
        screen.GetInChildren<CanvasGroup>()!.Interactable = false; // what lies in the dark is covered on purpose
        var middle = (target.Corners[0] + target.Corners[2]) / 2;
        guide.Background.Follow(target);
        guide.GuideArrow.Follow(target);
        ((RectTransform)guide.Button.Transform).Position = middle;
        ((RectTransform)guide.Button.Transform).SizeDelta = target.Size;
        guide.GuideArrow.Square.Enabled = !round;
        guide.GuideArrow.Circle.Enabled = round;
        var dialog = guide.GuideDialog;
        dialog.Transform.SetParent(middle.Y > 0 ? dialog.BottomContainer : dialog.TopContainer, keepWorldPlace: false);
    }

    [Sample]
    private static void Fill(DialogPopup talk)
    {
        talk.ImgCharacter.Sprite = Assets.Load<Sprite>("folk/smith");
        talk.TxtName.Text = L10nManager.Localize("NPC_3_NAME");
        talk.TextTimer.Text = "(5)";
        talk.TextArrow.SceneObject.SetActive(false);
        talk.TxtDialog.Text = L10nManager.Localize("DIALOG_4_1_1")["[npc:3]".Length..];
    }
}
