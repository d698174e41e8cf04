/*
 * Keeps a root object with one child node for each kind of map content, and places objects under
 * them. Init makes or finds the nodes, and Enter puts an object under the node of its type, or
 * under the root if that node is missing.
 */
namespace Realm.Game.Scene.Entry;

/// <summary>
/// The values are indexes into names and nodes, so a new type needs its name at the same position.
/// </summary>
public enum SceneNodeType { None, Map, Player, Npc, Monster, Pet }

/// <summary>The roots under which a map's content stands.</summary>
public sealed class GameScene : Singleton<GameScene>
{
    const string RootName = "SceneRoot";
    static readonly string[] names = ["", "mapNode", "playerNode", "npcNode", "monsterNode", "petNode"];

    readonly SceneObject?[] nodes = new SceneObject?[names.Length];
    SceneObject? _root;

    public SceneObject Root
    {
        // Looks in the scene before making a new root, so that a second one does not arise when
        // the reference is dead.
        get
        {
            if (_root.Alive()) return _root;
            _root = Platform.Scene.Root.Find(RootName) ?? new SceneObject(RootName) { SurvivesSceneChange = true };
            _root.PlaceLocally(Vector3.Zero, Quaternion.Identity, Vector3.One);
            return _root;
        }
    }

    /// <summary>
    /// May be called again: nodes still alive are kept. It starts at 1 because None has no node.
    /// </summary>
    public void Init()
    {
        for (int i = 1; i < nodes.Length; i++)
            if (!nodes[i].Alive()) nodes[i] = Root.Find(names[i]) ?? new SceneObject(names[i], Root);
    }

    public void Enter(SceneNodeType type, SceneObject go, bool activity, Vector3 wScale, Vector3 wPos, Vector3 wAngle)
    {
        go.SetParent(nodes[(int)type] is { } node && node.Alive() ? node : Root, keepWorldPlace: false);
        go.LocalScale = wScale;
        go.Position = wPos;
        go.Angles = wAngle;
        // Activated last, when parent, scale and place are already set.
        go.Active = activity;
    }
}
