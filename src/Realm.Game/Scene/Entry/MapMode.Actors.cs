namespace Realm.Game.Scene.Entry;

// From what the server says of an actor to the record behind its display.
public partial class MapMode
{
    public void AddPlayerInMap(List<PMapRole> rolesList) { } // TODO
    public void AddFllowLovePlayer(PlayerVo playerVo, PMapLove pl) { } // TODO
    public void AddMonInMap(List<PMapMon> monList) { } // TODO
    public MonsterVo CreateMonsterVo(PMapMon monIn, out bool isNew, out bool succ) { isNew = succ = false; return new MonsterVo(); } // TODO
    public bool GetMonsterBaseAttr(MonsterVo enemyVo) => false; // TODO
    public MonsterVo MonsterAdapt(MonsterVo enemyVo) => enemyVo; // TODO
}
