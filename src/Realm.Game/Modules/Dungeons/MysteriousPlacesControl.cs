namespace Realm.Game.Modules.Dungeons;

public class MysteriousPlacesControl : BaseControl<MysteriousPlacesControl>
{
    public void Init() { }
}
