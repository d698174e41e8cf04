namespace Realm.Game.Modules.Dungeons;

public class CopyClearManager
{
    public static readonly CopyClearManager Instance = new();
    public bool NotComputeData;
    public uint overMapId;
    public void clearCopyClearData() => NotComputeData = false;
}
