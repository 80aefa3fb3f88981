namespace Velmora.OwnNode;

using System.Globalization;
using Libzarn.Types.Blocks;
using Velmora.Engine;
using Velmora.UI;

/// <summary>Shows developers how the chain grows: the last change, and the last ten blocks with the newest first.</summary>
internal sealed class TipBoard
{
    private const int Remembered = 10;

    private readonly Queue<string> _tips = new();
    private string _change = string.Empty;

    public void Add(Block oldTip, Block newTip)
    {
        _change = string.Create(
            CultureInfo.CurrentCulture,
            $"Tip Information\n -Miner           : {newTip.Miner}\n -TimeStamp  : {DateTime.Now}\n -PrevBlock    : [{oldTip.Index}] {oldTip.Hash}\n -LatestBlock : [{newTip.Index}] {newTip.Hash}");
        while (_tips.Count >= Remembered)
        {
            _tips.Dequeue();
        }

        _tips.Enqueue(string.Create(
            CultureInfo.CurrentCulture,
            $"[{newTip.Index}] {newTip.Hash}\n -Miner : {newTip.Miner}\n -Created at : {newTip.Timestamp}\n -Appended at : {DateTimeOffset.UtcNow}\n"));
    }

    /// <summary>Goes on for as long as the game runs, since the panel may be opened at any time.</summary>
    public Co Show()
    {
        while (true)
        {
            Cheat.Display(nameof(Cheat.Logs), _change);
            Cheat.Display(nameof(Cheat.Blocks), $"Last {Remembered} tips :\n{string.Concat(_tips.Reverse())}");
            yield return Wait.Seconds(0.1);
        }
    }
}
