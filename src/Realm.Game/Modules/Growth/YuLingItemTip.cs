namespace Realm.Game.Modules.Growth;

/// <summary>Explains a soul. Nothing gives one yet.</summary>
[Unbuilt]
public class YuLingItemTip : BaseView<YuLingItemTip>
{
    public void InitOpenView(uint goodsid, uint id, bool canUse) => OpenView();
}
