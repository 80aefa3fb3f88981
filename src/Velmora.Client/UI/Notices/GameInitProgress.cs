namespace Velmora.UI;

/// <summary>How far the start of the game has come.</summary>
public enum GameInitProgress
{
    ProgressStart = 1,
    RequestPledge = 2,
    ApprovePledge = 3,
    EndPledge = 4,
    InitTableSheet = 6,
    InitCanvas = 7,
    ProgressCompleted = 8,
}
