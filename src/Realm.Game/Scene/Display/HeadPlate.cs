namespace Realm.Game.Scene.Display;

/// <summary>
/// The point over an actor's head that its name, bar and bubbles follow. Where actors stand together, plates move up until each
/// can be read; in a crowd too dense for that the hindmost are left out. The local player's never gives way.
/// </summary>
public sealed class HeadPlate : Component
{
    /// <summary>World units between the head and the line of the name, whatever the size of the actor.</summary>
    const float OverHead = 0.42f;
    // Units of the interface. Higher than this, nobody could tell whose plate it is.
    const float HighestLift = 90, LiftSpeed = 420, Gap = 2, NameTop = 13;
    /// <summary>Seconds that a plate stays away after it last found no room, so that it does not flicker.</summary>
    const float AwayTime = 0.5f;

    static readonly List<HeadPlate> all = [], placed = [];

    [OwnState] readonly List<SceneObject> items = [];
    [OwnState] readonly List<UIWidget> parts = [];
    [OwnState] BaseDisplay actor = null!;
    Vector2 at;
    float halfWidth, bottom, top, lift, wantedLift;
    double awayUntil;
    bool away;

    public static HeadPlate On(SceneObject point, BaseDisplay actor) => point.Get<HeadPlate>() ?? point.Add(new HeadPlate { actor = actor });

    protected override void Activated() => all.Add(this);
    protected override void Deactivated() => all.Remove(this);

    /// <summary>Where what it shows now ends; bubbles begin here.</summary>
    public float Top => MathF.Max(top, NameTop);

    /// <summary>World units by which it has moved up to keep clear of others.</summary>
    public float Raised { get; private set; }

    /// <summary>An item that others have to keep clear of.</summary>
    public void Carry(SceneObject? item)
    {
        if (item == null) return;
        items.RemoveAll(static old => !old.Alive());
        parts.RemoveAll(static old => !old.Alive());
        items.Add(item);
        if (away) item.SetActiveByScale(false);
        // What fills a bar lies within the bar, and what only takes touches covers nothing.
        foreach (var part in item.AllBelow<UIWidget>(includeInactive: true))
            if (part.Owner.Parent?.Get<UISlider>() == null && (part.GetType() != typeof(UIWidget) || part.Owner.Get<UICollider>() == null)) parts.Add(part);
    }

    /// <summary>Once a frame, after the actors have moved.</summary>
    /// <param name="perUnit">Units of the interface in one of the world.</param>
    public static void Arrange(float perUnit)
    {
        foreach (var plate in all) plate.Measure(perUnit);
        // The order hardly changes from one frame to the next.
        for (int i = 1; i < all.Count; i++)
            for (int k = i; k > 0 && all[k].Rank < all[k - 1].Rank; k--) (all[k], all[k - 1]) = (all[k - 1], all[k]);
        placed.Clear();
        bool framed = StoryMode.ClearsStage;
        foreach (var plate in all) plate.Settle(perUnit, framed);
        placed.Clear();
    }

    float Rank => actor is MeDisplay ? float.MinValue : at.Y;

    void Measure(float perUnit)
    {
        var feet = actor.Position;
        at = new Vector2(feet.X, feet.Y + actor.HeadHeight + OverHead) * perUnit;
        (halfWidth, bottom, top) = (0, float.MaxValue, float.MinValue);
        foreach (var part in parts)
        {
            if (!part.IsActiveAndEnabled || part is UILabel { text.Length: 0 } or UISprite { spriteName.Length: 0, look: null }) continue;
            if (PlaceOf(part) is not { } place) continue;
            var bounds = part.LocalBounds;
            halfWidth = MathF.Max(halfWidth, MathF.Max(-place.X - bounds.Left, place.X + bounds.Right));
            (bottom, top) = (MathF.Min(bottom, place.Y + bounds.Bottom), MathF.Max(top, place.Y + bounds.Top));
        }
    }

    /// <summary>Within its item; none for a part that is folded away.</summary>
    static Vector3? PlaceOf(UIWidget part)
    {
        var (place, layer) = (Vector3.Zero, HudView.Instance.MountPoint);
        for (var node = part.Owner; node.Parent is { } parent && parent != layer; node = parent)
        {
            if (node.LocalScale.X == 0) return null;
            place += node.LocalPosition;
        }
        return place;
    }

    void Settle(float perUnit, bool framed)
    {
        double now = Platform.Clocks.Real;
        wantedLift = 0;
        // A scene between black bars shows no names and no bars.
        if (framed) (halfWidth, top) = (0, 0);
        if (halfWidth > 0 && !FindRoom()) (awayUntil, wantedLift) = (now + AwayTime, 0);
        bool leftOut = framed || now < awayUntil;
        if (leftOut != away)
        {
            (away, lift) = (leftOut, wantedLift);
            foreach (var item in items)
                if (item.Alive()) item.SetActiveByScale(!away);
        }
        if (halfWidth > 0 && !away) placed.Add(this);
        float step = LiftSpeed * Platform.Clocks.Delta;
        lift += Math.Clamp(wantedLift - lift, -step, step);
        Raised = lift / perUnit;
        if (actor.RealScale is not (> 0 and var scale)) return;
        float height = (actor.HeadHeight + OverHead + Raised) / scale - Owner.Parent!.LocalPosition.Y;
        if (height != Owner.LocalPosition.Y) Owner.LocalPosition = new(0, height, 0);
    }

    bool FindRoom()
    {
        for (int i = 0; i < placed.Count; i++)
        {
            var other = placed[i];
            if (MathF.Abs(other.at.X - at.X) >= other.halfWidth + halfWidth + Gap) continue;
            float offset = other.at.Y + other.wantedLift - at.Y, above = offset + other.top + Gap - bottom;
            if (wantedLift >= above || wantedLift + top + Gap <= offset + other.bottom) continue;
            if ((wantedLift = above) > HighestLift) return false;
            // Up there it may meet one that it was clear of.
            i = -1;
        }
        return true;
    }
}
