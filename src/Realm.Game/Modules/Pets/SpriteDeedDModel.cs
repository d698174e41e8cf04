namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class SpriteDeedDModel : BaseMode<SpriteDeedDModel>
{
    public DeedInfoMsg_153_1 msg = new();
    public uint DeedSpriteId;
    public const int UPDATE_DEEDS = 16;
}
