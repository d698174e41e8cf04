using Realm.Engine.Motion;

namespace Realm.Game.Scene.Display;

/// <summary>A bubble with an item in it: it glides to its place by the server's clock and is caught by touching it.</summary>
public class BalloonDisplay : ActionDisplay
{
    const float radius = 0.35f;
    const float FlySpeed = 10;

    public float width, height;
    /// <summary>The glide's time; see <see cref="GlideTime"/>.</summary>
    public uint speed;
    public Vector3 from, to;
    public uint color;
    public ushort balloonID;
    public uint goodsId;
    /// <summary>Server time when the glide began; 0 = it stays for ever.</summary>
    public uint startTime;
    public uint timeOfDuration;

    bool isBreak, isFly;
    uint marryCanGetNum;
    TweenPosition? tw;

    public override int Layer => 4;
    public override Rectangle GetDisplay2DBox() => new(new Vector2(Position.X, Position.Y), width, height);
    public uint GetTOD() => timeOfDuration;

    /// <summary>Ten-thousandths of a second, of which whole seconds and tenths count.</summary>
    public float GlideTime => speed / 10000 + speed / 1000 % 10 * 0.1f;

    public void StartFly(Vector3 fromPos, Vector3 toPos)
    {
        from = fromPos;
        to = toPos;
        float whole = GlideTime;
        long passed = Math.Max(0, (long)ServerTime.Instance.Timestamp - startTime);
        if (passed >= whole)
        {
            if (!isFly) SetPos(to.X, to.Y);
            return;
        }
        var at = from + (to - from) * (passed / whole);
        SetPos(at.X, at.Y);
        tw = TweenPosition.Begin(transform!, whole - passed, to with { Z = 0 }, worldSpace: true);
    }

    /// <summary>The server gave it to the local player.</summary>
    public void FlyToMe()
    {
        isFly = true;
        if (tw.Alive()) tw.Enabled = false;
    }

    public bool GetBox(Vector3 mePos, Vector3 pos) => Math.Abs(pos.X - Position.X) <= radius && Math.Abs(pos.Y - Position.Y) <= radius;

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        // Nobody can catch one during the ceremony, and they would float over the couple.
        SetVisible(!StoryMode.ClearsStage);
        var me = AppMap.Instance.me;
        if (!isBreak && me is { HasObject: true } && (GetBox(Position, me.Position) || me.GetDisplay2DBox().IsIntersect(GetDisplay2DBox())))
        {
            isBreak = true;
            Catch();
        }
        if (isFly && !FlyOn(me)) Dispose();
        else CheckIsEnd();
    }

    /// <summary>At a wedding each guest gets only so many.</summary>
    void Catch()
    {
        if (!MapParser.Instance.IsMarryMap)
        {
            RobberTreasureBattleControl.Instance.SendBreakBalloonInfo(balloonID);
            return;
        }
        if (marryCanGetNum == 0) marryCanGetNum = BaseDataMgr.instance.GetDataById<SysLoveWedding>(1)?.can_num ?? 0;
        if (MarryMode.Instance.bubbleNum < marryCanGetNum) MarryControl.Instance.Request_152_19(balloonID);
    }

    /// <summary>False when it has arrived, or has nobody to fly to.</summary>
    bool FlyOn(MeDisplay? me)
    {
        if (me is not { HasObject: true }) return false;
        var way = me.Position + new Vector3(0, 1.3f, 0) - Position;
        if (way.LengthSquared() <= 0.2f) return false;
        var step = Position + way * Math.Min(1, FlySpeed * Platform.Clocks.Delta / way.Length());
        SetPos(step.X, step.Y);
        return true;
    }

    public void CheckIsEnd()
    {
        if (startTime != 0 && ServerTime.Instance.Timestamp >= startTime + timeOfDuration) Dispose();
    }
}
