/*
 * Carries the data of one attack step in plain fields, which callers fill and read directly.
 */
namespace Realm.Game.Combat.Hits;

/// <summary>One step of an actor's attack.</summary>
public sealed class AttackVo
{
    public string? state;
    public float time;
    public Vector3 point;
    public ActionDisplay? followDisplay;
    public int useType;
    public uint skillId;
    public float injuredTime;
    public bool isFromMe;
    public bool isMe;
    public bool isMove;
    public Vector3 MoveToPoint;
    public float dire = -1;
    public Vector3 attackPoint;
    public Vector3 targetPoint;
    public string? attackType;
    public SceneObject? target;

    /// <summary>
    /// Resets just these three fields; a reused step keeps its target, skill, flags and other
    /// points until they are overwritten.
    /// </summary>
    public void clear()
    {
        time = 0;
        state = null;
        point = default;
    }
}
