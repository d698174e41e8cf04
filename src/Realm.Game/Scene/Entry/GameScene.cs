namespace Realm.Game.Scene.Entry;

public enum SceneNodeType { None, Map, Player, Npc, Monster, Pet }

/// <summary>The roots under which a map's content stands.</summary>
public sealed class GameScene : Singleton<GameScene>
{
    public SceneObject Root => null!; // TODO

    public void Init() { } // TODO
    public void Enter(SceneNodeType type, SceneObject go, bool activity, Vector3 wScale, Vector3 wPos, Vector3 wAngle) { } // TODO
}
