/*
 * Lends out copies of one layout: MessageManager calls Init once that has loaded and takes lines,
 * and MessageView returns its own when it has risen and been read.
 */
namespace Realm.Game.Ui;

/// <summary>The lines in which messages appear, used again and again.</summary>
public class MessageItemPool
{
    public const string PoolName = "MessageItem";

    public static MessageItemPool Instance { get; } = new();

    Engine.Resources.ObjectPool? _pool;
    SceneObject? home;

    public bool IsReady => _pool != null && home.Alive();

    public void Init(SceneObject layout)
    {
        home = PoolManager.PoolParent;
        _pool = new(PoolName, layout, ready: 3);
    }

    /// <summary>
    /// Throws before Init, so check IsReady first.
    /// </summary>
    public SceneObject SpawnMessageItem(SceneObject? parent = null) => _pool!.Take(parent);
    public void DeSpawn(SceneObject messageItem) => _pool?.Return(messageItem);
}
