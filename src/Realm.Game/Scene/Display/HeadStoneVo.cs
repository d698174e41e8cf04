namespace Realm.Game.Scene.Display;

/// <summary>The stone of a boss that comes back.</summary>
public sealed class HeadStoneVo : DisplayVo
{
    public uint monsterId;
    /// <summary>Server time of its return.</summary>
    public uint endTime;
    public string desc = "";

    public void SetModelAndTex() => (ModelID, ClothUrl) = ("990001", "Model/Monster/990001/Model/990001.assetbundle");
}
