namespace Velmora.Engine;

/// <summary>Lets the player choose one of his pictures.</summary>
public interface IPicturePicker
{
    /// <summary>The file, or nothing when he chose none.</summary>
    /// <exception cref="NotSupportedException">This machine has nobody who could ask him.</exception>
    Task<string?> Pick();
}

public sealed class RecordingPicturePicker : IPicturePicker
{
    public string? Next { get; set; }

    /// <summary>Behaves like a machine that has no dialog for files.</summary>
    public bool IsMissing { get; set; }

    public Task<string?> Pick() => IsMissing ? Task.FromException<string?>(new NotSupportedException()) : Task.FromResult(Next);
}
