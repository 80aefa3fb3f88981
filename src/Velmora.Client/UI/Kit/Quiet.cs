namespace Velmora.UI;

using Velmora.Engine;

public static class QuietExtensions
{
    /// <summary>Gives a choice that most players never touch a look that does not stand out.</summary>
    public static DropDown Quiet(this DropDown choice)
    {
        choice.SceneObject.Get<Image>()!.Sprite = Assets.Load<Sprite>("ui/hollow/dull");
        choice.Caption.Look = Look.Body.Letters;
        choice.Caption.Size = 15;
        return choice;
    }
}
