namespace Velmora.Engine.Synthesis;

/// <summary>
/// How loud people hear a sound: low notes count less than high ones, and pauses do not make it quieter. Measured as broadcasters do,
/// in decibels below the loudest.
/// </summary>
internal static class LoudnessMeter
{
    private const int Block = Synthesiser.Rate * 2 / 5;
    private const int Hop = Block / 4;
    private const float Silence = -120;

    public static float Measure(ReadOnlySpan<float> left, ReadOnlySpan<float> right, float gain)
    {
        var hops = (left.Length + Hop - 1) / Hop;
        var power = new double[hops];
        AddPower(left, gain, power);
        AddPower(right, gain, power);

        // A sound shorter than a block is heard with the silence after it.
        var blocks = Enumerable.Range(0, Math.Max(1, hops - 3)).Select(i => power.Skip(i).Take(4).Sum() / Block).ToArray();
        var loudest = blocks.Max();
        if (loudest <= 0)
        {
            return Silence;
        }

        // Measured against the sound's own loudest moment, so that its gain changes nothing but the result.
        var sounding = blocks.Where(block => block > loudest * 1e-6).ToArray();
        var gate = Decibels(sounding.Average()) - 10;
        return Decibels(sounding.Where(block => Decibels(block) >= gate).Average());
    }

    private static float Decibels(double power) => (float)(-0.691 + (10 * Math.Log10(power + 1e-12)));

    private static void AddPower(ReadOnlySpan<float> frames, float gain, double[] power)
    {
        var head = new Biquad(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
        var lows = new Biquad(1, -2, 1, -1.99004745483398, 0.99007225036621);
        for (var i = 0; i < frames.Length; i++)
        {
            var heard = lows.Next(head.Next(gain * frames[i]));
            power[i / Hop] += heard * heard;
        }
    }

    private sealed class Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        private double _first;
        private double _second;

        public double Next(double value)
        {
            var result = (b0 * value) + _first;
            _first = (b1 * value) - (a1 * result) + _second;
            _second = (b2 * value) - (a2 * result);
            return result;
        }
    }
}
