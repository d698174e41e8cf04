namespace Realm.Game.Modules.Arena;

public class LootModel : BaseMode<LootModel>
{
    public PlayerVo? vsPlayerAttr => null;
    public int time;
    public object? resultInfo;
    public void CheckOpenState() { }
}
