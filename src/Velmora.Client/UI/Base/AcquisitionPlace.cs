namespace Velmora.UI;

/// <summary>Where something can be had, and the way there. A place without a stage has number 0.</summary>
public sealed record AcquisitionPlace(ShortcutHelper.PlaceType Type, string GuideText, System.Action Go, int StageId = 0)
{
    /// <summary>Goes there, unless a fight is running.</summary>
    public System.Action OnClick { get; } = ShortcutHelper.UnlessFighting(Go);
}
