namespace Realm.Game.Scene.Display;

public class HeadStoneDisplay : UnitDisplay
{
    public HeadStoneVo? HSVo { get; set; }
}
