namespace Velmora.Testbed;

/// <summary>What a file of the test bed holds.</summary>
public abstract record BaseTestbedModel;
