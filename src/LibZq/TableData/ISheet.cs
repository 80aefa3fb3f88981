namespace Velmora.TableData;

/// <summary>A table that can be filled from its CSV text by code that does not know its rows.</summary>
public interface ISheet
{
    void Set(string csv);
}
