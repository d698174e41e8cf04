namespace Realm.Game.Common.Motion;

/// <summary>Moves an object along a curve, faster with each frame, in real time.</summary>
public sealed class BezierMono : Component
{
    /// <summary>Frames that the object rests at the end before it is reported.</summary>
    public const int FRAMES = 2;

    public Bezier? bezier;
    /// <summary>Part of the curve per second, and what each frame adds to it.</summary>
    public float speed, a;
    public double startTime;
    public int frames;
    public bool isEnd;
    public List<Action> onFinished = [];

    public void SetBezier(Bezier bezier, float speed, float a) => (this.bezier, this.speed, this.a) = (bezier, speed, a);

    public void Run()
    {
        startTime = Platform.Clocks.Real;
        isEnd = false;
        frames = 0;
        Enabled = true;
    }

    protected override void Step()
    {
        if (bezier is null)
            return;
        float way = (float)(Platform.Clocks.Real - startTime) * speed;
        if (way >= 1)
            isEnd = true;
        speed += a;
        Owner.LocalPosition = bezier.GetPoint(way);
        if (!isEnd || ++frames <= FRAMES)
            return;
        Enabled = false;
        foreach (var finished in onFinished.ToArray())
            finished();
    }
}
