namespace Realm.Game.Combat.Visual;

/// <summary>Lets the player pick up an item on the ground, and flies it to whoever took it.</summary>
public class DropGoodsController : Component
{
    /// <summary>Drops on their way; the battle screen sets it back.</summary>
    public static int flyNum;

    const ulong FirstPublicDrop = 10_000_000;
    const float LifeTime = 120, BeforeExpiry = 1, WaitOnFirstMap = 2;
    const float StartSpeed = 4, Acceleration = 1;
    const float RiseHeight = 1.3f, ChestHeight = 0.4f, RiseEnd = 0.2f, HomeEnd = 0.04f;
    static readonly Vector3 beforeBody = new(3, 1.2f, 0);

    enum Flight { None, Rising, Homing }

    [OwnState] double startTime, time;
    /// <summary>A request went out by itself: it does not run out any more.</summary>
    [OwnState] bool requested;
    [OwnState] float radius = 0.2f, speed;
    [OwnState] Flight flight;
    [OwnState] RoleDisplay? taker;

    [OwnState] public DropDisplay? Me;

    /// <summary>It flies to whoever has picked it up.</summary>
    public bool IsTaken => flight != Flight.None;

    DropVo? Vo => Me?.GetVo() as DropVo;

    public void SetMe(DropDisplay display)
    {
        Me = display;
        radius = Vo?.radius ?? radius;
    }

    protected override void Started() => time = startTime = Platform.Clocks.Game;

    protected override void Step()
    {
        if (Me == null) return;
        // It would lie on the faces of those who speak in a scene.
        Me.SetVisible(!StoryMode.ClearsStage);
        if (flight == Flight.None) PickUp();
        else Fly(Platform.Clocks.Delta);
    }

    // ---- picking up

    /// <summary>The rules, each frame.</summary>
    public virtual void PickUp()
    {
        if (Me is not { } display || Vo is not { } drop) return;
        var me = AppMap.Instance.me;
        if (drop.dropItemType == DropItemType.Skill)
        {
            if (me != null && GetBox(display, me.Position)) display.Dispose();
            return;
        }
        var map = MapParser.Instance;
        double now = Platform.Clocks.Game;
        if (map.IsFirstMap)
        {
            if (now - time >= WaitOnFirstMap) FlyOverCallBack();
            return;
        }
        if (map.MapVo is { type: MapTypeConst.WILD_BOSS_MAP } && !requested && now - time >= BeforeExpiry && now - startTime >= LifeTime)
        {
            display.Dispose();
            return;
        }
        if (me == null || display.ID >= FirstPublicDrop && !GetBox(display, me.Position) || display.cannotPick) return;
        if (!SystemSettingMode.Instance.SysAutoPickCheck(drop.goodsId)) return;
        requested = true;
        FlyOverCallBack();
    }

    public bool GetBox(ActionDisplay me, Vector3 pos)
    {
        var at = Owner.Position;
        // A hair more, since 0.2 is no exact number.
        float reach = radius + 1e-4f;
        return MathF.Abs(pos.X - at.X) <= reach && MathF.Abs(pos.Y - at.Y) <= reach;
    }

    /// <summary>Asks the server for it, once a map.</summary>
    public void FlyOverCallBack()
    {
        if (Me is not { } display || MapMode.Instance.dropId.Contains(display.ID)) return;
        MapMode.Instance.dropId.Add(display.ID);
        if (display.ID < FirstPublicDrop) MapControl.Instance.RequestPickItem((uint)display.ID);
        else MapControl.Instance.Request_4_62((uint)display.ID);
    }

    // ---- flight

    public void FlyToTarget(string id)
    {
        if (AppMap.Instance.GetPlayer(id) is { } player) _FlyToMe(player);
        else Me?.Dispose();
    }

    void _FlyToMe(RoleDisplay player)
    {
        taker = player;
        speed = StartSpeed;
        flight = Flight.Rising;
        Me?.SetFootShowdowVisible(false);
    }

    void Fly(float frame)
    {
        if (taker is not { HasObject: true } player)
        {
            Land();
            return;
        }
        var target = player.Position;
        if (flight == Flight.Rising)
        {
            speed += Acceleration * frame;
            if (Approach(target with { Y = target.Y + RiseHeight }, speed * frame) <= RiseEnd) flight = Flight.Homing;
            return;
        }
        target.Y += ChestHeight;
        float left = Vector3.DistanceSquared(Owner.Position, target);
        if (Approach(target, (5 * left + 4) * frame) <= HomeEnd) Land();
    }

    /// <summary>Answers the square of the distance that is left.</summary>
    float Approach(Vector3 target, float most)
    {
        var way = target - Owner.Position;
        float length = way.Length();
        Owner.Position = length <= most || length == 0 ? target : Owner.Position + way * (most / length);
        return Vector3.DistanceSquared(Owner.Position, target);
    }

    void Land()
    {
        var (last, self) = (Owner.Position, Owner);
        flight = Flight.None;
        var display = Me;
        Me = null;
        display?.Dispose();
        if (display is not { IsVisible: false }) EffectMgr.Instance.CreateMainEffect("998", last, createdCallback: ShowTaken);
        EffectMgr.Instance.ClearFoTarget(self);
    }

    static void ShowTaken(SceneObject? made)
    {
        if (!made.Alive()) return;
        if (AppMap.Instance.me?.gameObject is { } me)
        {
            made.SetParent(me);
            made.LocalPosition = beforeBody;
        }
        Platform.Timers.After(1, made.Destroy, made.Scope);
    }
}

/// <summary>The same for things that skills leave behind.</summary>
public sealed class DropItemController : DropGoodsController;
