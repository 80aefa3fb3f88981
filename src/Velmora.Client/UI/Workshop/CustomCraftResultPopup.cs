namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>Shows a finished piece of the player's own design, in short.</summary>
public sealed partial class CustomCraftResultPopup : PopupWidget
{
    public required CustomCraftResultView View { get; init; }

    public required PushButton CloseButton { get; init; }

    public void Show(Equipment resultEquipment)
    {
        var powers = View.Show(resultEquipment);
        Show();
        Perform(Present(resultEquipment.CraftWithRandom, powers));
    }

    /// <param name="isSurprise">The look was left to chance, and is revealed first.</param>
    /// <param name="powers">The power before the first gift and after each.</param>
    private Co Present(bool isSurprise, IReadOnlyList<long> powers)
    {
        View.ItemNameText.SceneObject.SetActive(!isSurprise); // the name tells the look
        if (isSurprise)
        {
            var look = View.ItemView.Sprite;
            View.ItemView.Sprite = Assets.Load<Sprite>("icon/chances");
            yield return Wait.Run(Reveal.PressWithin(0.6f));
            View.ItemView.Sprite = look;
            View.ItemNameText.SceneObject.SetActive(true);
            View.ItemView.Transform.Punch(0.3f, 0.5f, 1);
        }

        AudioController.Instance.PlaySfx(SfxCode.CustomCraftJudge1);
        yield return Wait.Run(View.Uncover(this, powers));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseButton.Press;
        CloseButton.SetAction(() => Close());
    }
}
