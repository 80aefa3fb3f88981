namespace Velmora.Engine.Synthesis;

using System.Runtime.InteropServices;

/// <summary>
/// Both sides of a sound that is being made. A piece of music takes fifty megabytes so, and the system has them back at once.
/// </summary>
internal sealed unsafe class Tape(int length) : IDisposable
{
    private readonly float* _frames = (float*)NativeMemory.AllocZeroed(2 * (nuint)length, sizeof(float));

    public Span<float> Left => new(_frames, length);

    public Span<float> Right => new(_frames + length, length);

    public void Dispose() => NativeMemory.Free(_frames);
}
