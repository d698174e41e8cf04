namespace Realm.Game.Scene.Display;

/// <summary>Numbers that rise over actors: composed here, shown at a pace that the eye can follow.</summary>
public sealed class HeadInfoItemManager
{
    public static HeadInfoItemManager Instance { get; } = new();

    public void ShowHeadInfoByTarget(ActionDisplay target, HeadInfoItemType type, string val, int signBit, int dir, float totalShowTime,
        float yRatio, int labelSize, bool isMe, bool split, long cutHp, bool isCrit, int spacingX) { } // TODO
    public void ShowHeadInfoByTarget2(ActionDisplay target, HeadInfoItemType type, int dir, int labelSize, string prefix, string value,
        float totalShowTime, float yRatio, int spacingX) { } // TODO
    public void ShowElemHeadInfoByTarget(ActionDisplay target, PropertyConst elemType, string val, float totalShowTime, float yRatio, bool isMe) { } // TODO
    public HeadInfoItemVO? ShowTextByTarget(ActionDisplay? target, HeadInfoItemType type, string prefix, string val, float totalShowTime,
        float yRatio, bool isMe) => null; // TODO
    public void ShowDropTextByTarget(ActionDisplay target, HeadInfoItemType type, string val, bool isMe) { } // TODO
    public void Update() { } // TODO
    public void Clear() { } // TODO
}
