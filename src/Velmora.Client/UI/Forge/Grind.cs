namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The mill, which grinds equipment to crystal.</summary>
public sealed partial class Grind : Widget
{
    public required GrindModule GrindModule { get; init; }

    public required Button CloseButton { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Combination);
        GrindModule.Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => GoBack(() => Find<CombinationMain>().Show());
        CloseButton.SetAction(CloseWidget);
    }
}
