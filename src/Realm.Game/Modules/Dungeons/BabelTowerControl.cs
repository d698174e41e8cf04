namespace Realm.Game.Modules.Dungeons;

public class BabelTowerControl : BaseControl<BabelTowerControl>
{
    public void Request_128_2(uint id) { }
}
