namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class VIPModel : BaseMode<VIPModel>
{
    public const int UPDATE_VIP_INFO = 1;
    /// <summary>The highest VIP level.</summary>
    public const int VIP_LVEVLCAP = 12;
}
