namespace Realm.Game.Scene.Display;

/// <summary>A way to another map.</summary>
public class MapPointDisplay : BaseDisplay
{
    public MapTransferVo? MapTransferVo { get; set; }
    public uint jumpMapId;
}
