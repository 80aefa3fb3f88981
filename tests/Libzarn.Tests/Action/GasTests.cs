namespace Libzarn.Tests.Action;

using Libzarn.Action;

public class GasTests
{
    [Fact]
    public void A_charge_beyond_the_limit_leaves_the_meter_full()
    {
        var meter = new GasMeter(10);
        meter.UseGas(7);

        var e = Assert.Throws<GasLimitExceededException>(() => meter.UseGas(5));

        Assert.Equal((10, 12), (e.Limit, e.Used));
        Assert.Contains("Gas limit is 10 but used gas is 12.", e.Message, StringComparison.Ordinal);
        Assert.Equal((10, 0), (meter.GasUsed, meter.GasAvailable));
        Assert.Throws<GasUseNegativeException>(() => meter.UseGas(-1));
        Assert.Throws<OverflowException>(() => meter.UseGas(long.MaxValue));
        Assert.Equal(10, meter.GasUsed);
        Assert.Throws<GasLimitNegativeException>(() => new GasMeter(-1));
    }

    [Fact]
    public async Task Evaluations_beside_each_other_have_gas_of_their_own()
    {
        using var bothStarted = new Barrier(2);
        var available = await Task.WhenAll(new[] { 100, 200 }.Select(limit => Task.Run(() =>
        {
            GasTracer.Initialize(limit);
            bothStarted.SignalAndWait();
            GasTracer.UseGas(limit / 10);
            return GasTracer.GasAvailable;
        })));

        Assert.Equal([90, 180], available);
        Assert.Throws<InvalidOperationException>(() => GasTracer.GasUsed);
    }
}
