namespace Velmora.Action;

public class StageNotOpenedException : InvalidStageException
{
    public StageNotOpenedException(int stageId, int worldId) : base($"stage {stageId} of world {worldId} is not opened yet")
    {
    }

    public StageNotOpenedException(string message) : base(message)
    {
    }
}
