namespace Realm.Engine.Effects;

/// <summary>Where new particles begin, in the object's own space; cones and edges lead along its up axis.</summary>
public enum EmitShape { Point, Sphere, Circle, Cone, Box }

/// <summary>
/// Many small pictures that are born, fly and fade. Starts by itself when its object becomes active. Sizes, speeds and places
/// follow the object's own scale, and those of its parents only when asked to.
/// </summary>
public sealed class ParticleSystem : MovingComponent, IDrawn, IAlpha
{
    struct Particle
    {
        public Vector3 Position, Velocity;
        public float Age, Life, Size, Angle, Spin;
        public ushort Id;
    }

    static QuadVertex[] corners = new QuadVertex[256];

    [OwnState] Particle[] particles = [];
    [OwnState] int count, nextBurst;
    [OwnState] float time, owed;
    [OwnState] ushort lastId;
    [OwnState] Vector3 low, high, emittedFrom;
    [OwnState] SceneSprite picture;
    [OwnState] DrawPlace place;

    // ---- when

    /// <summary>Seconds in which particles are born; with <see cref="loop"/> again and again.</summary>
    public float duration = 1;
    public bool loop;
    public float delay;
    /// <summary>Births a second.</summary>
    public float rate = 10;
    /// <summary>Births for each unit that the object moves.</summary>
    public float rateOverDistance;
    /// <summary>Births at once: moments and numbers, in order of time.</summary>
    public Vector2[] bursts = [];
    public int maxParticles = 200;
    public float simulationSpeed = 1;
    public bool playOnAwake = true;
    public bool ignoreTimeScale;

    // ---- what is born: middle values, and how far single ones lie from them (0.2 = up to a fifth)

    public float startLifetime = 1, lifetimeSpread;
    public float startSpeed = 1, speedSpread;
    public float startSize = 0.2f, sizeSpread;
    /// <summary>Degrees, between two values.</summary>
    public Vector2 startAngle;
    /// <summary>Degrees a second, between two values.</summary>
    public Vector2 spin;
    public EmitShape shape;
    /// <summary>Half the size of the shape; for a cone the radius of its foot. A circle of height 0 lies on the ground.</summary>
    public Vector3 shapeSize;
    /// <summary>Half the opening of a cone in degrees.</summary>
    public float coneAngle = 20;

    // ---- what becomes of it

    /// <summary>Units a second, each second, in the world.</summary>
    public Vector3 gravity;
    /// <summary>Part of the speed that is lost in a second.</summary>
    public float drag;
    /// <summary>Degrees a second round the object's forward axis.</summary>
    public float swirl;
    /// <summary>Evenly spread over a particle's life.</summary>
    public Vector4[] colors = [];
    /// <summary>Factors of the size, evenly spread over a particle's life.</summary>
    public float[] sizes = [];

    // ---- how it looks

    public string sprite = "", atlas = "";
    public Picture? texture;
    /// <summary>Cells of the picture, shown one after the other over a particle's life.</summary>
    public int columns = 1, rows = 1;
    /// <summary>Adds light instead of covering.</summary>
    public bool additive;
    /// <summary>Lies in the object's own ground plane instead of facing the camera.</summary>
    public bool flat;
    /// <summary>Particles stay behind when the object moves.</summary>
    public bool worldSpace;
    /// <summary>Follows the scale of all parents too.</summary>
    public bool scaleWithParents;
    /// <summary>Length along the flight in sizes; 0 = not stretched. A negative one turns the picture round.</summary>
    public float lengthScale;
    /// <summary>Added length for each unit of speed.</summary>
    public float velocityScale;

    public float Alpha { get; set; } = 1;
    /// <summary>Steps in front of (or behind) the place of the group.</summary>
    public int OrderStep { get; set; }

    public int particleCount => count;
    /// <summary>Whether particles are still being born.</summary>
    public bool isPlaying { get; private set; }
    /// <summary>Whether anything is there or still to come.</summary>
    public bool isAlive => isPlaying || count > 0;

    // ---- operations

    /// <summary>Starts, or goes on.</summary>
    public void Play(bool withChildren = true)
    {
        if (!isPlaying && time >= duration) (time, nextBurst, owed) = (-delay, 0, 0);
        isPlaying = true;
        emittedFrom = Owner.Position;
        if (withChildren) Below(static system => system.Play(false));
    }

    /// <summary>No more births; what lives goes on.</summary>
    public void Stop(bool withChildren = true)
    {
        isPlaying = false;
        if (withChildren) Below(static system => system.Stop(false));
    }

    /// <summary>Takes away what lives.</summary>
    public void Clear(bool withChildren = true)
    {
        count = 0;
        if (withChildren) Below(static system => system.Clear(false));
    }

    /// <summary>Runs ahead by so many seconds, from the beginning if asked, and plays on from there.</summary>
    public void Simulate(float seconds, bool withChildren = true, bool restart = true)
    {
        if (restart)
        {
            count = 0;
            (time, nextBurst, owed) = (-delay, 0, 0);
            emittedFrom = Owner.Position;
        }
        isPlaying = true;
        for (float left = seconds; left > 0; left -= 0.05f) Run(Math.Min(left, 0.05f));
        if (withChildren)
            foreach (var system in Owner.AllBelow<ParticleSystem>(includeInactive: true))
                if (system != this) system.Simulate(seconds, false, restart);
    }

    /// <summary>Begins anew with nothing in the air.</summary>
    public void Restart(bool withChildren = true) => Simulate(0, withChildren);

    void Below(Action<ParticleSystem> action)
    {
        foreach (var system in Owner.AllBelow<ParticleSystem>(includeInactive: true))
            if (system != this) action(system);
    }

    protected internal override void Activated()
    {
        base.Activated();
        if (playOnAwake) Restart(withChildren: false);
    }

    // ---- movement

    internal override void Advance()
    {
        if (!isAlive) return;
        Run((ignoreTimeScale ? Platform.Clocks.RealDelta : Platform.Clocks.Delta) * simulationSpeed);
    }

    Vector3 Scale => scaleWithParents ? Owner.WorldScale : Owner.LocalScale;

    /// <summary>
    /// From the object's space to the world. Of the parents' scale only the mirroring counts, unless all of it is asked for.
    /// </summary>
    Matrix4x4 Space
    {
        get
        {
            var space = Owner.World;
            if (scaleWithParents) return space;
            var scale = Vector3.Abs(Owner.LocalScale);
            (space.X, space.Y, space.Z) = (Axis(space.X) * scale.X, Axis(space.Y) * scale.Y, Axis(space.Z) * scale.Z);
            return space;
        }
    }

    static Vector4 Axis(Vector4 row) => row == Vector4.Zero ? row : Vector4.Normalize(row);

    /// <summary>Gravity where the particles fly.</summary>
    Vector3 Fall()
    {
        if (gravity == default) return default;
        if (worldSpace) return gravity * MathF.Abs(Scale.X);
        var (world, down) = (Owner.World, new Vector4(gravity, 0));
        return new(Vector4.Dot(Axis(world.X), down), Vector4.Dot(Axis(world.Y), down), Vector4.Dot(Axis(world.Z), down));
    }

    void Run(float seconds)
    {
        Move(seconds);
        if (!isPlaying) return;
        float before = time;
        time += seconds;
        if (time < 0) return;
        float from = Math.Max(0, before);
        owed += (Math.Min(time, duration) - from) * rate;
        if (rateOverDistance > 0)
        {
            var now = Owner.Position;
            owed += Vector3.Distance(now, emittedFrom) * rateOverDistance;
            emittedFrom = now;
        }
        while (true)
        {
            while (nextBurst < bursts.Length && bursts[nextBurst].X <= time) Emit((int)bursts[nextBurst++].Y);
            if (time < duration) break;
            if (!loop || duration <= 0) { isPlaying = false; break; }
            time -= duration;
            owed += Math.Min(time, duration) * rate;
            nextBurst = 0;
        }
        int births = (int)owed;
        owed -= births;
        Emit(births);
    }

    void Move(float seconds)
    {
        float keep = MathF.Max(0, 1 - drag * seconds);
        var fall = Fall() * seconds;
        var turn = swirl == 0 ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.UnitZ, swirl * seconds * MathF.PI / 180);
        var centre = worldSpace ? Owner.Position : default;
        (low, high) = (new(float.MaxValue), new(float.MinValue));
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            // They stay in the order of their birth, or smoke would flicker where it overlaps.
            ref var particle = ref particles[kept];
            if (kept < i) particle = particles[i];
            if ((particle.Age += seconds) >= particle.Life) continue;
            kept++;
            particle.Velocity = particle.Velocity * keep + fall;
            particle.Position += particle.Velocity * seconds;
            if (swirl != 0)
            {
                particle.Position = centre + Vector3.Transform(particle.Position - centre, turn);
                particle.Velocity = Vector3.Transform(particle.Velocity, turn);
            }
            particle.Angle += particle.Spin * seconds;
            low = Vector3.Min(low, particle.Position);
            high = Vector3.Max(high, particle.Position);
        }
        count = kept;
    }

    /// <summary>Lets so many be born at once.</summary>
    public void Emit(int births)
    {
        births = Math.Min(births, maxParticles - count);
        if (births <= 0) return;
        if (count + births > particles.Length) Array.Resize(ref particles, Math.Min(maxParticles, Math.Max(count + births, Math.Max(8, particles.Length * 2))));
        var space = worldSpace ? Space : Matrix4x4.Identity;
        for (int i = 0; i < births; i++)
        {
            var (position, way) = Begin();
            if (worldSpace)
            {
                position = Vector3.Transform(position, space);
                way = Vector3.TransformNormal(way, space);
            }
            if (++lastId == 0) lastId = 1;
            particles[count++] = new()
            {
                Position = position, Velocity = way * Spread(startSpeed, speedSpread), Life = Math.Max(0.01f, Spread(startLifetime, lifetimeSpread)),
                Size = Spread(startSize, sizeSpread), Angle = Between(startAngle), Spin = Between(spin), Id = lastId,
            };
            low = Vector3.Min(low, position);
            high = Vector3.Max(high, position);
        }
    }

    // Looks are no matter of the game's own chance: a replay must not depend on them.
    static float Chance => Random.Shared.NextSingle();
    static float Spread(float middle, float spread) => spread == 0 ? middle : middle * (1 + (Chance * 2 - 1) * spread);
    static float Between(Vector2 range) => range.X == range.Y ? range.X : float.Lerp(range.X, range.Y, Chance);

    (Vector3 Position, Vector3 Way) Begin()
    {
        float turn = Chance * MathF.Tau;
        var (sin, cos) = MathF.SinCos(turn);
        switch (shape)
        {
            case EmitShape.Sphere:
                float up = Chance * 2 - 1, flatness = MathF.Sqrt(1 - up * up);
                var way = new Vector3(cos * flatness, up, sin * flatness);
                return (way * shapeSize * MathF.Cbrt(Chance), way);
            case EmitShape.Circle:
                // A ring without height lies on the ground; otherwise it stands upright.
                var ring = shapeSize.Y == 0 && shapeSize.Z != 0 ? new Vector3(cos, 0, sin) : new Vector3(cos, sin, 0);
                return (ring * shapeSize, ring);
            case EmitShape.Cone:
                float part = MathF.Sqrt(Chance), open = coneAngle * MathF.PI / 180 * part;
                return (new Vector3(cos, 0, sin) * shapeSize * part, new(cos * MathF.Sin(open), MathF.Cos(open), sin * MathF.Sin(open)));
            case EmitShape.Box:
                return (new Vector3(Chance * 2 - 1, Chance * 2 - 1, Chance * 2 - 1) * shapeSize, Vector3.UnitY);
            default:
                return (default, Vector3.UnitY);
        }
    }

    // ---- drawing

    public void Draw(Camera camera, IDrawQueue queue)
    {
        if (count == 0 || !picture.Find(sprite, atlas, texture)) return;
        var tint = new Vector4(place.Group(Owner)?.Tint ?? Vector3.One, Alpha * place.Alpha(Owner));
        if (tint.W <= 0) return;

        var space = worldSpace ? Matrix4x4.Identity : Space;
        var scale = Vector3.Abs(Scale);
        var middle = Vector3.Transform((low + high) / 2, space);
        if (!camera.Sees(middle, Vector3.Distance(low, high) / 2 * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)) + startSize * scale.X * 2)) return;

        var (right, up) = flat
            ? (Axis(Owner.World.X).AsVector3(), Axis(Owner.World.Z).AsVector3())
            : (camera.Owner.Right, camera.Owner.Up);
        var forward = camera.Owner.Forward;
        bool stretched = lengthScale != 0 || velocityScale != 0;
        // What belongs to somebody who faces the other way swings the other way.
        if (!flat && Owner.World.GetDeterminant() < 0) right = -right;
        if (corners.Length < count * 4) corners = new QuadVertex[count * 8];
        int cells = columns * rows, at = 0;
        for (int i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            float part = particle.Age / particle.Life, half = particle.Size * scale.X * Tints.Over(sizes, part) / 2;
            var (from, to) = picture.Cell(Math.Min((int)(part * cells), cells - 1), columns, rows);
            var color = Tints.Corner(Tints.Over(colors, part) * tint, additive);
            var centre = Vector3.Transform(particle.Position, space);
            Vector3 x, y;
            if (stretched)
            {
                var velocity = worldSpace ? particle.Velocity : Vector3.TransformNormal(particle.Velocity, space);
                // Only what the camera sees of the way counts.
                velocity -= forward * Vector3.Dot(velocity, forward);
                float speed = velocity.Length();
                var along = speed > 1e-5f ? velocity / speed : up;
                x = along * (half * lengthScale + speed * velocityScale / 2);
                y = Vector3.Cross(forward, along) * half;
                if (lengthScale == 0) x += along * half;
            }
            else if (particle.Angle == 0) (x, y) = (right * half, up * half);
            else
            {
                var (sin, cos) = MathF.SinCos(particle.Angle * MathF.PI / 180);
                x = (right * cos + up * sin) * half;
                y = (up * cos - right * sin) * half;
            }
            x *= picture.Aspect * rows / columns;
            corners[at++] = new(centre - x - y, from, color) { Id = particle.Id };
            corners[at++] = new(centre - x + y, new(from.X, to.Y), color) { Id = particle.Id };
            corners[at++] = new(centre + x + y, to, color) { Id = particle.Id };
            corners[at++] = new(centre + x - y, new(to.X, from.Y), color) { Id = particle.Id };
        }
        queue.Quads(place.Order(Owner, onGround: flat || OrderStep < 0) + OrderStep, picture.Picture, place.Clip(Owner, camera), corners.AsSpan(0, at));
    }
}
