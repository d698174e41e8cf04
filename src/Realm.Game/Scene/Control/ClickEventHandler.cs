namespace Realm.Game.Scene.Control;

/// <summary>What a tap on an actor does, and the transfer point under the player's feet.</summary>
public static class ClickEventHandler
{
    public delegate void MapPointHitCallback();

    public static bool HitMapPoint { get; set; }

    public static void SaveClicker(BaseDisplay? clicker) { } // TODO
    public static BaseDisplay? GetClicker() => null; // TODO
    public static void RemoveClicker() { } // TODO
    /// <summary>Whether the player is near enough to this actor, or to the one that was tapped last.</summary>
    public static bool IsHit(BaseDisplay? display) => false; // TODO
    /// <summary>Does what the tap on the remembered actor was for.</summary>
    public static void Call() { } // TODO
    public static void Call(BaseDisplay bd) { } // TODO
    public static void hitCallback(BaseDisplay display) { } // TODO
    /// <summary>The pointer is over a widget.</summary>
    public static bool monseClickEnable() => false; // TODO
    public static void Update() { } // TODO
    public static bool HitCopyMapPoint(MapTransferVo transferVo, MapPointHitCallback? callBack) => false; // TODO
    public static void openCopyPoint(MapTransferVo transferVo) { } // TODO
    public static string? TransferMapName() => null; // TODO
}
