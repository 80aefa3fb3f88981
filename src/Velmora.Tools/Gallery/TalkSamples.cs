namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;

/// <summary>Those who explain and those who tell.</summary>
internal static class TalkSamples
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<LobbyMenu>("town-guide", lobby => Guide(lobby.btnCombination.button.Rect, round: true)),
        Views.Of<LobbyMenu>("town-guide-wide", lobby => Guide(lobby.btnCombination.button.Rect, round: true), width: 2560, height: 1080),
        Views.Of<LobbyMenu>("town-guide-battle", lobby => Guide((RectTransform)lobby.btnQuest.Transform, round: false)),
        Views.Of<DialogPopup>("town-talk", behind: "place/nest"),
    ];

    [Sample]
    private static void Fill(Tutorial guide)
    {
        var sheet = guide.guideDialog.sheet;
        (sheet.Figure.Sprite, sheet.Name.Text, sheet.Words.Text) =
            (Assets.Load<Sprite>("folk/pup"), L10nManager.Localize("CHARACTER_NAME_201000"), L10nManager.Localize("TUTORIAL_1"));
        for (var i = 0; i < guide.guideDialog.emojiList.Count; i++)
        {
            guide.guideDialog.emojiList[i].SetActive(i == 1);
        }
    }

    private static void Guide(RectTransform target, bool round)
    {
        var guide = TemplateStage.Open("UI/Prefabs/UI_Tutorial").GetInChildren<Tutorial>()!;
        var middle = (target.Corners[0] + target.Corners[2]) / 2;
        (guide.background.mask.Position, guide.background.mask.SizeDelta) = (middle, target.Size * 1.9f);
        (guide.arrow.Rect.Position, guide.arrow.Rect.SizeDelta) = (middle, target.Size + new System.Numerics.Vector2(10, 10));
        (((RectTransform)guide.button.Transform).Position, ((RectTransform)guide.button.Transform).SizeDelta) = (middle, target.Size);
        (guide.arrow.square.Enabled, guide.arrow.circle.Enabled) = (!round, round);
        var dialog = guide.guideDialog;
        dialog.Transform.SetParent(dialog.topContainer, keepWorldPlace: false);
    }

    [Sample]
    private static void Fill(DialogPopup talk)
    {
        talk.imgCharacter.Sprite = Assets.Load<Sprite>("folk/smith");
        (talk.txtName.Text, talk.txtDialog.Text, talk.textTimer.Text) =
            (L10nManager.Localize("NPC_3_NAME"), L10nManager.Localize("DIALOG_4_1_1")["[npc:3]".Length..], "(4)");
    }
}
