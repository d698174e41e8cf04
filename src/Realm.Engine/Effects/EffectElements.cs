using Realm.Engine.Ui.Layout;

namespace Realm.Engine.Effects;

/// <summary>
/// The elements that effects are written with, in files like those of windows. Lengths are in the units of where the effect is
/// shown: the world's or the interface's. Two numbers for a value mean "anything between them". x and y shift an element from
/// the one around it, z, scale and angles place it further.
/// <code>
/// &lt;effect time="1.5" loop="false" front="false"&gt;        how long it lasts (without time as long as its clip); before all actors
///   &lt;particles duration="1" loop="true" delay="0"
///              rate="20" distance="0" bursts="0 10 0.5 5"  births a second, for each unit moved, at once (moment number …)
///              max="200" life="0.5 1" speed="1 2" size="0.2 0.4" angle="0 360" spin="-90 90"
///              shape="point|sphere|circle|cone|box" extent="1 1 1" open="20"
///              gravity="0 -2 0" drag="0.5" swirl="90"
///              colors="#FFFFFF #FF800000" sizes="0 1 0.5"  evenly spread over a particle's life
///              sprite="star" atlas="Effects" cells="4 4"   without a sprite a soft glow
///              additive="true" flat="false" world="false" allscale="false" realtime="false"
///              stretch="1 0.2" auto="true" step="1"/&gt;        length in sizes, added length by speed; steps in front of its group
///   &lt;trail time="0.3" width="0.2" widths="1 0" colors="…" gap="0.05" blade="true" additive="true" sprite="…"/&gt;
///   &lt;picture sprite="circle" height="2" width="2" color="#FFFFFF" additive="true" facing="true" cells="4 4" fps="12" loop="true"/&gt;
///   &lt;tween kind="rotation" to="0 0 360" duration="2" style="loop"/&gt;   moves the element around it
/// &lt;/effect&gt;
/// </code>
/// A tween may stand in windows too: kind, from, to, duration, delay, ease, curve="0 0 0.6 1.2 1 1" (progress and value of each
/// point), style, group (negative: not part of the window's own sequence), realtime, relative (positions count from the element's
/// own place), off.
/// </summary>
static class EffectElements
{
    public static void Register()
    {
        Layouts.Element("effect", static e =>
        {
            e.Node.Add(new EffectTime { authoredTime = e.Number("time"), authoredLoop = e.Flag("loop"), front = e.Flag("front") });
        });
        Layouts.Element("particles", Particles);
        Layouts.Element("trail", static e =>
        {
            var trail = new Trail
            {
                time = e.Number("time", 0.3f), width = e.Number("width", 0.2f), minDistance = e.Number("gap", 0.05f), blade = e.Flag("blade"),
                additive = e.Flag("additive"), sprite = e.Text("sprite"), atlas = e.Text("atlas"), OrderStep = e.Whole("step"),
            };
            if (e.Has("widths")) trail.widths = e.Numbers("widths");
            if (e.Has("colors")) trail.colors = Tones(e);
            e.Node.Add(trail);
        });
        Layouts.Element("picture", static e =>
        {
            var (columns, rows) = Cells(e);
            e.Node.Add(new SpriteRenderer
            {
                sprite = e.Text("sprite"), atlas = e.Text("atlas"), height = e.Number("height", 1), width = e.Number("width"), color = e.Color("color", Color32.White),
                Alpha = e.Number("alpha", 1), additive = e.Flag("additive"), facing = e.Flag("facing"), flipX = e.Flag("flipx"), flipY = e.Flag("flipy"),
                columns = columns, rows = rows, framesPerSecond = e.Number("fps"), loop = e.Flag("loop", true), OrderStep = e.Whole("step"),
            });
        });
        Layouts.Element("tween", AddTween);
    }

    /// <summary>One number, or two as the ends of a range: its middle, and how far it reaches as a part of that.</summary>
    static (float Middle, float Spread) Range(LayoutElement e, string attribute, float missing) => e.Numbers(attribute) switch
    {
        [] => (missing, 0),
        [var one] => (one, 0),
        [var from, var to] => ((from + to) / 2, from + to == 0 ? 0 : (to - from) / (from + to)),
        _ => throw e.Fault($"{attribute} takes one number, or two as the ends of a range"),
    };

    static Vector2 Ends(LayoutElement e, string attribute) => e.Numbers(attribute) is { Length: > 0 } ends ? new(ends[0], ends[^1]) : default;

    static (int Columns, int Rows) Cells(LayoutElement e) => e.Numbers("cells") is { Length: 2 } cells ? ((int)cells[0], (int)cells[1]) : (1, 1);

    static Vector4[] Tones(LayoutElement e) => Array.ConvertAll(e.Colors("colors"), static color => color.ToVector());

    static void Particles(LayoutElement e)
    {
        var bursts = e.Numbers("bursts");
        if (bursts.Length % 2 != 0) throw e.Fault("bursts takes pairs: moment and number");
        var (columns, rows) = Cells(e);
        var stretch = Ends(e, "stretch");
        var system = new ParticleSystem
        {
            duration = e.Number("duration", 1), loop = e.Flag("loop"), delay = e.Number("delay"), rate = e.Number("rate", bursts.Length > 0 ? 0 : 10),
            rateOverDistance = e.Number("distance"), bursts = [.. bursts.Chunk(2).Select(pair => new Vector2(pair[0], pair[1]))],
            maxParticles = e.Whole("max", 200), startAngle = Ends(e, "angle"), spin = Ends(e, "spin"), shape = e.Choice<EmitShape>("shape"),
            shapeSize = e.Has("extent") ? e.Triple("extent") : default, coneAngle = e.Number("open", 20), drag = e.Number("drag"), swirl = e.Number("swirl"),
            gravity = e.Has("gravity") ? e.Numbers("gravity") is [var down] ? new(0, -down, 0) : e.Triple("gravity") : default,
            colors = Tones(e), sizes = e.Numbers("sizes"), sprite = e.Text("sprite"), atlas = e.Text("atlas"), columns = columns, rows = rows,
            additive = e.Flag("additive"), flat = e.Flag("flat"), worldSpace = e.Flag("world"), scaleWithParents = e.Flag("allscale"),
            ignoreTimeScale = e.Flag("realtime"), lengthScale = stretch.X, velocityScale = e.Numbers("stretch").Length > 1 ? stretch.Y : 0,
            playOnAwake = e.Flag("auto", true), OrderStep = e.Whole("step"), Alpha = e.Number("alpha", 1),
        };
        (system.startLifetime, system.lifetimeSpread) = Range(e, "life", 1);
        (system.startSpeed, system.speedSpread) = Range(e, "speed", 1);
        (system.startSize, system.sizeSpread) = Range(e, "size", 0.2f);
        e.Node.Add(system);
    }

    static void AddTween(LayoutElement e)
    {
        var node = e.Node.Parent ?? throw e.Fault("stands in the element that it moves");
        Tween tween;
        switch (e.Text("kind"))
        {
            case "position": tween = new TweenPosition { from = Triple("from", 0), to = Triple("to", 0), relative = e.Flag("relative") }; break;
            case "scale": tween = new TweenScale { from = Triple("from", 1), to = Triple("to", 1) }; break;
            case "rotation": tween = new TweenRotation { from = Triple("from", 0), to = Triple("to", 0) }; break;
            case "alpha": tween = new TweenAlpha { from = e.Number("from", 1), to = e.Number("to", 1) }; break;
            case "value": tween = new TweenValue { from = e.Number("from"), to = e.Number("to", 1) }; break;
            case var other: throw e.Fault($"kind=\"{other}\": expected position, scale, rotation, alpha or value");
        }
        tween.duration = e.Number("duration", 1);
        tween.delay = e.Number("delay");
        tween.method = e.Choice("ease", Ease.Linear);
        var curve = e.Numbers("curve");
        if (curve.Length % 2 != 0) throw e.Fault("curve takes pairs: progress and value");
        tween.curve = [.. curve.Chunk(2).Select(point => new Vector2(point[0], point[1]))];
        tween.style = e.Choice<TweenStyle>("style");
        tween.tweenGroup = e.Whole("group");
        tween.ignoreTimeScale = e.Flag("realtime", true);
        tween.Enabled = !e.Flag("off");
        node.Add(tween);
        // The element is no object of its own.
        e.Node.Destroy();

        Vector3 Triple(string attribute, float missing) => e.Has(attribute) ? e.Triple(attribute) : new(missing);
    }
}
