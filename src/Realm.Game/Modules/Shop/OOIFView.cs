namespace Realm.Game.Modules.Shop;

public class OOIFView : BaseView<OOIFView>
{
    public bool bShowProgress;
}
