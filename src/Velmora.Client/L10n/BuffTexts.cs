namespace Velmora.L10n;

using Velmora.Model.Buff;

public static class BuffTexts
{
    public static string GetLocalizedName(this Buff buff) => L10nManager.Localize($"BUFF_NAME_{buff.BuffInfo.Id}");

    public static string GetLocalizedDescription(this Buff buff) => buff switch
    {
        StatBuff stat => L10nManager.Localize(
            $"BUFF_DESCRIPTION_{buff.BuffInfo.Id}", stat.RowData.StatType.ToPercent(stat.CustomField?.BuffValue ?? stat.RowData.Value)),
        ActionBuff => L10nManager.Localize($"BUFF_DESCRIPTION_{buff.BuffInfo.Id}"),
        _ => $"!{buff.BuffInfo.Id}!",
    };
}
