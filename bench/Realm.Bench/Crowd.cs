/*
 * Builds a crowd from made models, labels and sprites on the bare engine and times single frames
 * of it. Build sets up the cameras, a still main screen, a pool of floating numbers, and the
 * actors with their plates. From then on Platform.Frame drives everything: a Fighter moves and
 * starts clips, the events of its body's clips send up numbers from the shared pool, and a
 * Follower keeps each row of plates above its actor.
 */
using System.Diagnostics;
using System.Numerics;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Effects;
using Realm.Engine.Models;
using Realm.Engine.Motion;
using Realm.Engine.Scene;
using Realm.Engine.Ui;

namespace Realm.Bench;

/// <summary>
/// One logic frame of a crowd: 100 players with exchangeable parts and 50 monsters that move and fight, 800 name plates and
/// bars that follow them, floating numbers, some effects, and a main screen of 200 widgets. Made of plain stand-ins, so it needs
/// no content.
/// </summary>
public static class Crowd
{
    const int Players = 100, Monsters = 50, Plates = 800;

    /// <summary>
    /// Build fills this pool and all fighters draw from it in turn.
    /// </summary>
    static readonly List<TweenPosition> numbers = [];
    static int nextNumber;

    /// <summary>Median milliseconds and bytes allocated of one frame, from input to the finished draw list.</summary>
    [Bench("crowd", "crowd frame: 150 fighters, 800 plates and bars", Milliseconds = 2, Kilobytes = 8)]
    public static (double Milliseconds, long Bytes) Measure(int frames = 300)
    {
        Build();
        // Every fighter has started its first clip after 30 frames at the latest, so the crowd is
        // in full swing when the timing begins.
        for (int i = 0; i < 200; i++) Platform.Frame();
        // What building has left behind should not set off a collection within the timed frames.
        GC.Collect();
        var times = new double[frames];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            Platform.Frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        // The bytes are an average over all frames, while the time is a median. No frames at all
        // would divide by zero here.
        long bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / frames;
        Array.Sort(times);
        return (times[frames / 2], bytes);
    }

    static void Build()
    {
        Platform.Start();
        // The fighters draw their first pause from this, so a fixed seed starts them alike in each
        // run.
        Platform.Random = new(1);
        var eye = new SceneObject("camera") { LocalPosition = new(0, 0, -100) };
        eye.Add(new Camera { Size = 8 });
        UIRoot.AddCamera(new("ui camera"), 1, Layers.UI);

        var hud = new SceneObject("hud") { Layer = Layers.UI };
        hud.Add<UIPanel>();
        for (int i = 0; i < 200; i++)
            new SceneObject($"w{i}", hud) { LocalPosition = new(i % 20 * 60 - 600, i / 20 * 60 - 300, 0) }.Add(new UILabel { text = $"Button {i}" });
        var plates = new SceneObject("plates") { Layer = Layers.UI };
        plates.Add<UIPanel>();

        // The list is static, so numbers of an earlier build would otherwise stay in the pool.
        numbers.Clear();
        for (int i = 0; i < 15; i++)
        {
            var number = new SceneObject("number", plates);
            number.Add(new UILabel { fontSize = 36, effect = LabelEffect.Outline });
            numbers.Add(number.Add<TweenPosition>());
        }

        var body = Model("body", 24);
        var small = Model("part", 5);
        var monster = Model("monster", 14);
        // The first 100 are players, the rest monsters. They stand in ten rows of 15, with X from
        // -7 to 7 and Y from -5 to 4.
        for (int i = 0; i < Players + Monsters; i++)
        {
            var actor = new SceneObject("actor") { LocalPosition = new(i % 15 - 7, i / 15 - 5, 0) };
            actor.Add<DrawGroup>();
            var fighter = new Fighter();
            bool player = i < Players;
            fighter.Parts.Add(Part("body", actor, player ? body : monster));
            if (player)
            {
                // The parts hang on bones of the body, so these paths must exist in its model: n7
                // hangs on n2, and a model of fewer than eight nodes would lack it.
                var bones = fighter.Parts[0].Owner;
                foreach (var (name, bone) in (ReadOnlySpan<(string, string)>)[("head", "n0/n1/n2/n3"), ("hair", "n0/n1/n2/n3"), ("weapon", "n0/n1/n2/n7"), ("wing", "n0/n1/n2")])
                    fighter.Parts.Add(Part(name, bones.Find(bone)!, small));
                if (i % 3 == 0) fighter.Parts.Add(Part("mount", actor, monster));
            }
            // Added only after its parts and the DrawGroup, because Created looks for both.
            actor.Add(fighter);
            if (i % 5 == 0) new SceneObject("aura", actor).Add(new ParticleSystem { loop = true, rate = 20, shape = EmitShape.Circle, shapeSize = Vector3.One });

            // A row of plates for each: name, titles, the bar and its filling.
            var plate = new SceneObject("plate", plates);
            plate.Add(new Follower { Target = actor });
            // Shares out 800 lines among 150 actors without a remainder: the first gets 0 to 4,
            // the second 5 to 9, the third 10 to 15. Even ones become labels, odd ones bars.
            int first = Plates * i / (Players + Monsters), last = Plates * (i + 1) / (Players + Monsters);
            for (int p = first; p < last; p++)
            {
                var line = new SceneObject("line", plate) { LocalPosition = new(0, (p - first) * 18, 0) };
                if (p % 2 == 0) line.Add(new UILabel { text = $"Name {i}", fontSize = 15, effect = LabelEffect.Outline });
                else line.Add(new UISprite { width = 80, height = 8 });
            }
        }
    }

    static ClipPlayer Part(string name, SceneObject parent, ModelData model)
    {
        var node = new SceneObject(name, parent);
        node.Add(new ModelRenderer { Model = model });
        return node.Add<ClipPlayer>();
    }

    sealed class Fighter : Component
    {
        public readonly List<ClipPlayer> Parts = [];
        DrawGroup group = null!;
        int hits, next;

        protected override void Created()
        {
            group = Owner.Get<DrawGroup>()!;
            // Only the body is heard, or each of a player's parts would send up a number for the
            // same blow. Whatever event is told counts as a hit.
            Parts[0].Told += (_, _) => ShowNumber(++hits);
            // From 0 to 29, so that the crowd's clips do not all start in the same frame.
            next = Platform.Random.Next(30);
        }

        /// <summary>
        /// Made beforehand, so that a number shown in a timed frame costs no new string. Hit 100
        /// starts again with the first text.
        /// </summary>
        static readonly string[] texts = [.. Enumerable.Range(0, 100).Select(i => $"{i * 37}")];

        void ShowNumber(int value)
        {
            // The numbers go round: with 15 in the pool, the sixteenth call takes the first one
            // again, even if it is still rising.
            var number = numbers[nextNumber++ % numbers.Count];
            number.Get<UILabel>()!.text = texts[value % texts.Length];
            number.from = Owner.LocalPosition * 40;
            number.to = number.from + new Vector3(0, 100, 0);
            number.Restart();
        }

        protected override void Step()
        {
            // The steps of the sine cancel out over some 126 frames, so the actors sway without
            // drifting off, and their plates have to move in every frame.
            Owner.LocalPosition += new Vector3(MathF.Sin(Platform.Clocks.FrameCount * 0.05f) * 0.02f, 0, 0);
            group.Stand(1, Owner.LocalPosition.Y);
            if (--next > 0) return;
            next = 30;
            // The count of events told so far chooses the clip, so fighters change between attack
            // and run as their own hits fall. All parts get the same clip to stay in step with the
            // body.
            string clip = hits % 2 == 0 ? "attack" : "run";
            foreach (var part in Parts) part.Play(clip);
        }
    }

    sealed class Follower : Component
    {
        public SceneObject Target = null!;
        /// <summary>
        /// This has to be the camera of the scene, which Build makes before that of the interface.
        /// </summary>
        static Camera Eye => Camera.All[0];

        protected override void LateStep()
        {
            // Takes a point 1.8 above the actor. The middle of the viewport, 0.5, becomes 0 on the
            // interface, and 0.75 lies a quarter of its width to the right.
            var at = Eye.WorldToViewport(Target.Position + new Vector3(0, 1.8f, 0));
            Owner.LocalPosition = new((at.X - 0.5f) * UIRoot.Width, (at.Y - 0.5f) * UIRoot.Height, 0);
        }
    }

    /// <summary>
    /// The mesh is empty, so its bounds are given by hand. The work lies in the nodes, all of them
    /// bound to the skin and moved by each clip.
    /// </summary>
    static ModelData Model(string name, int nodes)
    {
        var bones = new BoneData[nodes];
        // n0 to n3 form a chain, n4 to n7 branch off n2, and each later node hangs on the one four
        // before it, as n8 on n4. Parents always come before their children.
        for (int i = 0; i < nodes; i++) bones[i] = new($"n{i}", i == 0 ? -1 : i < 4 ? i - 1 : i < 8 ? 2 : i - 4, new(0, 0.2f, 0), Quaternion.Identity, Vector3.One);
        var mesh = new MeshData { Positions = [], Normals = [], Uvs = [], Triangles = [], Min = -Vector3.One, Max = Vector3.One };
        int[] all = [.. Enumerable.Range(0, nodes)];
        return new()
        {
            Name = name, Nodes = bones, Parts = [new("skin", mesh, null, 0, all, [.. all.Select(_ => Matrix4x4.Identity)])],
            Clips = [Clip("idle", 2, true), Clip("run", 0.7f, true), Clip("attack", 0.9f, false)],
        };

        // Turns every node but moves only the root. The events lie at 0.4 of the length and at its
        // end, which is 0.28 and 0.7 seconds for the run.
        ClipData Clip(string clip, float length, bool loop)
        {
            // Nine keys make eight equal spans, with the first key at 0 and the last at the full
            // length.
            float[] times = [.. Enumerable.Range(0, 9).Select(key => key * length / 8)];
            return new()
            {
                Name = clip, Length = length, Loop = loop, Events = [new(length * 0.4f, "hit"), new(length, "end")],
                Tracks =
                [
                    .. bones.Select((bone, i) => new ClipTrack
                    {
                        Node = bone.Name, RotationTimes = times, Rotations = [.. times.Select(t => Quaternion.CreateFromYawPitchRoll(t, i * 0.1f, t * 0.5f))],
                        PositionTimes = i == 0 ? times : [], Positions = i == 0 ? [.. times.Select(t => new Vector3(0, t * 0.1f, 0))] : [],
                    }),
                ],
            };
        }
    }
}
