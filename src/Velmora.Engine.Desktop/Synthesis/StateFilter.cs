/*
 * Filters a span in place, one frame after another, and carries two state values from call to
 * call, so an instance must see the frames of a single signal in order.
 */
namespace Velmora.Engine.Synthesis;

/// <summary>One filter at work on one side. It stays calm however fast its height moves.</summary>
internal sealed class StateFilter(Filter filter)
{
    private float _first;
    private float _second;

    public void Run(Span<float> frames, float hertz)
    {
        // The limits, 19.2 and 21600 hertz, keep the tangent above zero and short of its pole.
        var g = MathF.Tan(MathF.PI * Math.Clamp(hertz / Synthesiser.Rate, 0.0004f, 0.45f));
        var k = 1 / Math.Max(0.3f, filter.Resonance);
        var a = 1 / (1 + (g * (g + k)));
        // Weights for the low part, the band part and the untouched frame; high-pass is the frame
        // less both others.
        var (low, band, through) = filter.Kind switch
        {
            FilterKind.LowPass => (1f, 0f, 0f),
            FilterKind.HighPass => (-1f, -k, 1f),
            FilterKind.BandPass => (0f, k, 0f),
            _ => (0f, -k, 1f),
        };
        foreach (ref var frame in frames)
        {
            var rest = frame - _second;
            var b = a * (_first + (g * rest));
            var l = _second + (g * b);
            _first = (2 * b) - _first;
            _second = (2 * l) - _second;
            frame = (low * l) + (band * b) + (through * frame);
        }
    }
}
