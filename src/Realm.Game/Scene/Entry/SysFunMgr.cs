namespace Realm.Game.Scene.Entry;

/// <summary>Whether a function may be used on a kind of map. All may; a script can say otherwise.</summary>
public class SysFunMgr
{
    public static readonly SysFunMgr instance = new();

    public bool operable(string sysFunId) => operable(MapParser.Instance.MapVo?.type ?? 0, sysFunId);
    public bool operable(int mapType, string sysFunId) => true;
}
