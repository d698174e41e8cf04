namespace Realm.Game.Modules.Mounts;

public class WingMode : BaseMode<WingMode>
{
    public bool NeedReCheckTips { get; set; }
}
