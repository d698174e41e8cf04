namespace Realm.Game.Scene.Display;

public class ServerNpcDisplay : NpcDisplay;
