namespace Realm.Game.Modules.Bosses;

public class ZazeDoorBossMode : BaseMode<ZazeDoorBossMode>
{
    public bool IsOcuppier(ulong id) => false;
}
