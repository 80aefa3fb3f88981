/*
 * Lets any table be filled from CSV text without knowing its row type.
 */
namespace Velmora.TableData;

public interface ISheet
{
    void Set(string csv);
}
