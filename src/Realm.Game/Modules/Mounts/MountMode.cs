namespace Realm.Game.Modules.Mounts;

public class MountMode : BaseMode<MountMode>
{
    public bool NeedReCheckTips { get; set; }
    public void OnFightVChanged() { }
}
