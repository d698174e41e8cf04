namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class SpriteDeedDModel : BaseMode<SpriteDeedDModel>
{
    public DeedInfoMsg_153_1 msg = new();
    public uint DeedSpriteId;
    public const int UPDATE_DEEDS = 16;
    public const int UPDATE_ALL = 4095;
    /// <summary>The deed that has just been put on, and where on the screen it came from.</summary>
    public uint recordId;
    public Vector3 recordwPos;
    public bool IsRecorded(uint id) => id != 0 && id == recordId;
    public void ResetRecord() => recordId = 0;
    public bool HasDressRecord(out byte set) => (set = msg.deedList.Find(worn => IsRecorded(worn.deed.id))?.set ?? 0) != 0;
}
