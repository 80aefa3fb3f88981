namespace Velmora.Engine;

/// <summary>Lets the player choose one of his pictures.</summary>
public interface IPicturePicker
{
    /// <summary>The file, or nothing when he chose none.</summary>
    Task<string?> Pick();
}

public sealed class RecordingPicturePicker : IPicturePicker
{
    public string? Next { get; set; }

    public Task<string?> Pick() => Task.FromResult(Next);
}
