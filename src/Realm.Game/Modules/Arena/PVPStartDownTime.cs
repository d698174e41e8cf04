namespace Realm.Game.Modules.Arena;

public class PVPStartDownTime;
