namespace Libzarn.Action;

/// <summary>
/// A subtractive generator over a table of 55 lagged values. Its sequence is part of the consensus:
/// every draw of a rule, and every replay of a battle, depends on each bit of it.
/// </summary>
public class Random : IRandom
{
    private const int MBIG = int.MaxValue;
    private const int MSEED = 161803398;
    private const double Fraction = 4.656612875245797e-10;

    private readonly int[] _seedArray = new int[56];
    private int _inext;
    private int _inextp = 21;

    public Random(int seed)
    {
        Seed = seed;
        FillTable(seed);
    }

    public int Seed { get; }

    public virtual double Sample() => InternalSample() * Fraction;

    public virtual int Next() => InternalSample();

    public virtual int Next(int minValue, int maxValue)
    {
        if (minValue > maxValue)
        {
            throw new ArgumentOutOfRangeException(nameof(minValue), "'minValue' cannot be greater than maxValue.");
        }

        var range = (long)maxValue - minValue;
        return range <= int.MaxValue
            ? (int)(Sample() * range) + minValue
            : unchecked((int)((long)(GetSampleForLargeRange() * range) + minValue));
    }

    public virtual int Next(int maxValue) => maxValue >= 0
        ? (int)(Sample() * maxValue)
        : throw new ArgumentOutOfRangeException(nameof(maxValue), "'maxValue' must be greater than zero.");

    public virtual double NextDouble() => Sample();

    public virtual void NextBytes(byte[] buffer)
    {
        ArgumentNullException.ThrowIfNull(buffer);
        for (var i = 0; i < buffer.Length; i++)
        {
            buffer[i] = unchecked((byte)InternalSample());
        }
    }

    // For most seeds the differences leave the 32-bit range here, and must wrap.
    private void FillTable(int seed)
    {
        unchecked
        {
            var mj = MSEED - (seed == int.MinValue ? int.MaxValue : Math.Abs(seed));
            var mk = 1;
            _seedArray[55] = mj;
            for (var i = 1; i < 55; i++)
            {
                var ii = 21 * i % 55;
                _seedArray[ii] = mk;
                mk = mj - mk;
                if (mk < 0)
                {
                    mk += MBIG;
                }

                mj = _seedArray[ii];
            }

            for (var round = 0; round < 4; round++)
            {
                for (var i = 1; i < 56; i++)
                {
                    _seedArray[i] -= _seedArray[1 + (i + 30) % 55];
                    if (_seedArray[i] < 0)
                    {
                        _seedArray[i] += MBIG;
                    }
                }
            }
        }
    }

    private int InternalSample()
    {
        _inext = _inext >= 55 ? 1 : _inext + 1;
        _inextp = _inextp >= 55 ? 1 : _inextp + 1;
        var draw = unchecked(_seedArray[_inext] - _seedArray[_inextp]);
        if (draw == MBIG)
        {
            draw--;
        }

        if (draw < 0)
        {
            draw += MBIG;
        }

        return _seedArray[_inext] = draw;
    }

    private double GetSampleForLargeRange()
    {
        var draw = InternalSample();
        if (InternalSample() % 2 == 0)
        {
            draw = -draw;
        }

        return (draw + 2147483646.0) / 4294967293.0;
    }
}
