namespace Realm.Journeys;

// For journeys of two players, which are IForTwo.
public abstract partial class Journey
{
    /// <summary>How long one waits for the other.</summary>
    const double LongPatience = 900;
    const int FramesToAnswer = 4;
    static readonly TimeSpan TimeForNews = TimeSpan.FromMilliseconds(15);

    void PlayPart()
    {
        if (Venue is { Shared: null, Delay: 0 })
        {
            Play();
            return;
        }
        // A world behind real ports, or at the end of a slow line, takes a moment to answer, and a player waits for it.
        int moment = Venue.Delay > 0 ? (int)Math.Ceiling(Venue.Delay * Clocks.FramesPerSecond) + 1 : FramesToAnswer;
        (UIHand.Rests, UIHand.IsHeldUp) = (moment, static () => WaitingView.Instance.IsOpened && AppNet.main.connected);
        try
        {
            if (Venue.Shared == null) Play();
            else if (Venue.IsSecond) ((IForTwo)this).PlaySecond();
            else Play();
            if (Venue.Shared != null) Meet(Conductor.End);
        }
        finally { (UIHand.Rests, UIHand.IsHeldUp) = (0, static () => false); }
    }

    /// <summary>Waits until both players have come to this point. Each point has a name of its own.</summary>
    protected void Meet(string point)
    {
        bool arrives = true;
        Until(() =>
        {
            bool met = Venue.Shared!.Meet(point, arrives);
            arrives = false;
            return met;
        }, () => $"the other comes to \"{point}\"", LongPatience);
    }

    /// <summary>The same, and both windows are taken in one moment.</summary>
    protected void Both(string caption)
    {
        Meet(caption);
        // Frames follow each other faster than the ports carry the news of them.
        for (int frame = 0; frame < FramesToAnswer; frame++)
        {
            Thread.Sleep(TimeForNews);
            Frame();
        }
        Picture(caption);
    }

    /// <summary>Each strikes the other, by the keys, until one has fallen.</summary>
    protected void FightOut(string name)
    {
        var other = (RoleDisplay)Actor(name);
        Key[] strokes = [Key.J, Key.K, Key.J, Key.U, Key.J, Key.I];
        int turn = 0;
        Until(() =>
        {
            if (Hero.IsDie || other.IsDie) return true;
            if (!Steer(other.Position, near: 1.3f)) return false;
            bool right = other.Position.X > Hero.Position.X;
            if (right == Hero.IsMirror) HoldKeys(right ? Key.Right : Key.Left);
            else if (++turn % 8 == 0) Press(strokes[turn / 8 % strokes.Length]);
            if (turn == 60) Picture("blows");
            return false;
        }, "one of them falls", seconds: 200);
        HoldKeys();
        Wait(1.5);
        Both("one has fallen");
    }
}
