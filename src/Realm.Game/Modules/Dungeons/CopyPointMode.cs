namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class CopyPointMode : BaseMode<CopyPointMode>
{
    public void ApplyCopyInfo(uint group = 0) => Send(Module_8.write_8_3(group));
}
