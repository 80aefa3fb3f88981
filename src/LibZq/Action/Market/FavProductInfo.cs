namespace Velmora.Action;

using Tagvex.Types;

public class FavProductInfo(List? stored = null) : ProductRequest(stored)
{
    protected override bool IsForAssets => true;
}
