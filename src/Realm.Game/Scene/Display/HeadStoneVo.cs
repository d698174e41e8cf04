namespace Realm.Game.Scene.Display;

public class HeadStoneVo
{
    public uint monsterId;
}
