namespace Realm.Game.Modules.Growth;

public class GodHeadMode : BaseMode<GodHeadMode>
{
    public void UpdateUpStarHhhd() { }
    public void UpdateSublimeHhhds() { }
}
