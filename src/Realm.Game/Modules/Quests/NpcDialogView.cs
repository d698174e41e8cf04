namespace Realm.Game.Modules.Quests;

public class NpcDialogView : BaseView<NpcDialogView>
{
    public uint ServerNpcId;
}
