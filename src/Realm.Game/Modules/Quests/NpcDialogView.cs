namespace Realm.Game.Modules.Quests;

[Unbuilt]
public class NpcDialogView : BaseView<NpcDialogView>
{
    public static float npcDisPlay_x, npcDisPlay_y, npcDisPlay_z;
    /// <summary>Where a talk wants the camera; zero and nothing otherwise.</summary>
    public static Vector3 npcDisPlay;
    public static SceneObject? npcDisPlayTf;
    public uint ServerNpcId;
}
