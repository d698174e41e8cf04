namespace Realm.Game.Modules.Quests;

public class NpcDialogView : BaseView<NpcDialogView>
{
    public static float npcDisPlay_x, npcDisPlay_y, npcDisPlay_z;
    public uint ServerNpcId;
}
