namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

/// <summary>What many samples do.</summary>
internal static class SampleParts
{
    public static void Hide(params ReadOnlySpan<Component> parts)
    {
        foreach (var part in parts)
        {
            part.SceneObject.SetActive(false);
        }
    }

    public static void Hide(params ReadOnlySpan<SceneObject> parts)
    {
        foreach (var part in parts)
        {
            part.SetActive(false);
        }
    }

    /// <summary>What works on somebody, and for how many turns.</summary>
    public static void TellBuffs(BuffLayout row, params ReadOnlySpan<string> buffs)
    {
        for (var i = 0; i < row.Pool.Count; i++)
        {
            row.Pool[i].Image.SceneObject.SetActive(i < buffs.Length);
            if (i < buffs.Length)
            {
                row.Pool[i].Image.Sprite = Assets.Load<Sprite>("UI/Icons/Buff/icon_buff_" + buffs[i]);
                row.Pool[i].RemainedDurationText.Text = $"{i + 2}";
            }
        }
    }
}
