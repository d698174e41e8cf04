namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class OOIFView : BaseView<OOIFView>
{
    public bool bShowProgress;
}
