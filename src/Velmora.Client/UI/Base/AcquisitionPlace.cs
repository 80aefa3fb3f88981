namespace Velmora.UI;

/// <summary>Where something can be had, and the way there. A place without a stage has number 0.</summary>
public sealed record AcquisitionPlace(ShortcutHelper.PlaceType Type, string GuideText, System.Action Go, int StageId = 0)
{
    /// <summary>Goes there, unless a fight is running. From the result of a fight, not every place can be reached.</summary>
    public System.Action OnClick { get; } = ShortcutHelper.UnlessFighting(Go, Type);
}
