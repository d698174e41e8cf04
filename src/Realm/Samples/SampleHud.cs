/*
 * Shows the main screen of the sample and collects what the player asks for. SampleField reads
 * Direction and TakeAttack once in each of its steps and gives the state of the field back through
 * Show, while plates, floating numbers and Defeated are called as fighters are made, hurt and
 * beaten. The chat lines, the quest count and the map dots are kept here between calls.
 * PlateFollower is a component of its own that keeps each plate over its fighter.
 */
using System.Globalization;
using System.Numerics;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Devices;
using Realm.Engine.Motion;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Text;
using Realm.Game.App;

namespace Realm.Samples;

/// <summary>The main screen over the sample scene, with name plates and floating numbers.</summary>
sealed class SampleHud
{
    /// <summary>
    /// Binder.Bind fills these fields by their paths in the layout, so nothing may use them before
    /// that call in the constructor.
    /// </summary>
    [Child("player/name")] UILabel name = null!;
    [Child("player/level")] UILabel level = null!;
    [Child("player/hp")] UISlider hp = null!;
    [Child("player/mp")] UISlider mp = null!;
    [Child("map/dots")] UIWidget map = null!;
    [Child("quests/state1")] UILabel quest = null!;
    [Child("chat/lines")] UILabel chat = null!;
    [Child("exp")] UISlider exp = null!;
    [Child("stick")] UICollider stick = null!;
    [Child("stick/knob")] UIWidget knob = null!;
    [Child("skills/attack")] UIButton attack = null!;
    [Child("skills/skill1")] UIButton skill1 = null!;
    [Child("skills/skill2")] UIButton skill2 = null!;
    [Child("skills/skill3")] UIButton skill3 = null!;
    [Child("skills/skill4")] UIButton skill4 = null!;
    [Child("menu/bag")] UIButton bag = null!;

    readonly Queue<string> lines = new();
    readonly List<UISprite> dots = [];
    /// <summary>
    /// Holds one clip name at most: a later click replaces an earlier one that was not taken yet.
    /// </summary>
    string? asked;
    int beaten = 3, loot;

    public SampleHud()
    {
        var screen = SampleWindow.OpenLayout("UI/Sample/SampleHud");
        Binder.Bind(this, screen);
        name.text = Word("role1");
        level.text = LanguageManager.GetWord("SampleHud.level", "38");
        hp.value = 0.82f;
        mp.value = 0.6f;
        exp.value = 0.6f;
        attack.onClick += OnAttack;
        skill1.onClick += OnSkill1;
        skill2.onClick += OnSkill2;
        skill3.onClick += OnSkill3;
        skill4.onClick += OnSkill4;
        bag.onClick += OnBag;
        // This must follow the lines above: it gives OnClosed to the buttons that still have no
        // handler, and would otherwise also catch those that do have an action.
        foreach (var button in screen.AllBelow<UIButton>())
            if (button.onClick == null) button.onClick += OnClosed;
        Say(Word("world") + " " + Word("greeting"));
        ShowQuest();
    }

    static string Word(string key) => LanguageManager.GetWord("SampleHud." + key);

    void OnAttack(SceneObject sender) => asked = "attack1";
    void OnSkill1(SceneObject sender) => asked = "attack2";
    void OnSkill2(SceneObject sender) => asked = "attack3";
    void OnSkill3(SceneObject sender) => asked = "attack4";
    void OnSkill4(SceneObject sender) => asked = "skill2";
    void OnBag(SceneObject sender) => new SampleWindow().Open();

    /// <summary>What the sample has no window for says so.</summary>
    void OnClosed(SceneObject sender) => Say(Word("system") + " " + Word("closed"));

    /// <summary>The blow that was asked for since the last frame.</summary>
    public string? TakeAttack()
    {
        // Space wins over a click of the same frame, as it is set last. Taking clears the wish, so
        // one press gives one blow; if the knight is busy then, the wish is lost.
        if (Platform.Input.WasPressed(Key.Space)) asked = "attack1";
        var taken = asked;
        asked = null;
        return taken;
    }

    /// <summary>Where the player wants to go: keys, stick on the pad, or the one on the screen.</summary>
    public Vector2 Direction
    {
        // Reading this also moves the knob, so it has to be read in every frame for the knob to
        // follow the finger and return to the centre.
        get
        {
            var input = Platform.Input;
            var way = input.Frame.LeftStick;
            if (input.IsHeld(Key.Left) || input.IsHeld(Key.A)) way.X--;
            if (input.IsHeld(Key.Right) || input.IsHeld(Key.D)) way.X++;
            if (input.IsHeld(Key.Down) || input.IsHeld(Key.S)) way.Y--;
            if (input.IsHeld(Key.Up) || input.IsHeld(Key.W)) way.Y++;
            var touch = UIEvents.currentTouch;
            bool held = touch.isDown && touch.pressed == stick.Owner;
            var pulled = held ? touch.totalDelta : default;
            // The knob stays within 50 units of the centre: a pull of (120, 50) has length 130 and
            // becomes about (46.2, 19.2).
            if (pulled.Length() > 50) pulled = Vector2.Normalize(pulled) * 50;
            knob.Owner.LocalPosition = new(pulled, 0);
            // A pull of 8 units or less moves the knob but does not steer; a longer one replaces
            // keys and pad.
            if (held && pulled.Length() > 8) way = pulled;
            // Small leanings of the stick count as rest. Everything else gets length 1, so keys,
            // diagonals and sticks all walk at the same speed.
            return way.Length() < 0.2f ? default : Vector2.Normalize(way);
        }
    }

    // ---- the state of the field

    public void Show(SampleActor me, IEnumerable<(Vector2 Place, bool Dead)> monsters)
    {
        // The cast comes first, or the division of whole numbers would give 0 for anything below
        // full.
        hp.value = (float)me.Hp / me.HpFull;
        int count = 0;
        Dot(count++, me.Place, Color32.Rgb(0x4FC8FF));
        foreach (var (place, dead) in monsters)
            if (!dead) Dot(count++, place, Color32.Rgb(0xFF5A7A));
        // The dead were skipped, so fewer dots may be in use than in the last frame. With six
        // monsters, two of them dead, dots 0 to 4 are shown and 5 and 6 are switched off.
        for (; count < dots.Count; count++) dots[count].Owner.Active = false;
    }

    void Dot(int index, Vector2 place, Color32 color)
    {
        // The list grows by one at a time, which works because Show counts the index up without
        // gaps.
        if (index == dots.Count)
        {
            var node = new SceneObject("dot", map.Owner);
            dots.Add(node.Add(new UISprite { spriteName = "disc", width = 9, height = 9, depth = 5 }));
        }
        dots[index].color = color;
        dots[index].Owner.Active = true;
        // Maps a field of 44 by 4 onto the map around its centre: x 22 lands in the middle, x 33 a
        // quarter of the width to the right.
        dots[index].Owner.LocalPosition = new((place.X / 44 - 0.5f) * map.width, (place.Y / 4 - 0.5f) * map.height, 0);
    }

    public void Defeated(int kind)
    {
        // Monsters of the first kind count for the quest, up to 8; the others only give loot and
        // experience.
        if (kind == 1 && beaten < 8) beaten++;
        ShowQuest();
        // The remainder runs through 0, 1 and 2, so the words loot1, loot2 and loot3 take turns.
        Say(Word("system") + " " + LanguageManager.GetWord("SampleHud.gain", Word($"loot{1 + loot++ % 3}")));
        exp.value = exp.value > 0.97f ? 0 : exp.value + 0.03f;
    }

    void ShowQuest() => quest.text = beaten >= 8 ? Word("state1_done") : LanguageManager.GetWord("SampleHud.state1", beaten.ToString(CultureInfo.InvariantCulture));

    void Say(string line)
    {
        lines.Enqueue(line);
        if (lines.Count > 2) lines.Dequeue();
        chat.text = string.Join('\n', lines);
    }

    // ---- over the heads

    readonly SceneObject plateTemplate = SampleWindow.ReadLayout("UI/Sample/SamplePlate");

    /// <summary>A name over somebody's head; monsters have a bar below it.</summary>
    public (UILabel Name, UISlider Bar) AddPlate(SceneObject parent, SampleActor actor, string text, Color32 color, bool withBar)
    {
        var plate = plateTemplate.Clone(parent);
        var label = plate.Find("name")!.Get<UILabel>()!;
        (label.text, label.color) = (text, color);
        var bar = plate.Find("hp")!.Get<UISlider>()!;
        // The bar is returned even when it is switched off; the caller decides whether to keep it.
        bar.Owner.Active = withBar;
        plate.Add(new PlateFollower { target = actor.Owner, offset = new(0, actor.Height, 0), shift = new(0, withBar ? 20 : 6) });
        return (label, bar);
    }

    public void FloatNumber(SceneObject parent, SampleActor actor, int damage, bool critical, bool byUs)
    {
        string number = damage.ToString(CultureInfo.InvariantCulture);
        var node = new SceneObject("number", parent);
        var label = node.Add(new UILabel
        {
            text = critical ? LanguageManager.GetWord("SampleHud.critical", number) : number, fontSize = critical ? 40 : 34, depth = 50,
            color = Color32.Rgb(byUs ? critical ? 0xFFC83Du : 0xFFFFFFu : 0xFF8A8Au), effect = LabelEffect.Outline,
            effectColor = Color32.Rgb(critical ? 0x8A3A10u : 0x1A2140u), effectDistance = 3,
        });
        var start = UIRoot.FromScene(Camera.Of(Layers.Default)!, actor.Top);
        // The random shift, from -24 to 23, spreads the numbers of blows that land close together.
        node.LocalPosition = new(start.X + Platform.Random.Next(-24, 24), start.Y + 30, 0);
        node.LocalScale = new(critical ? 1.7f : 1.3f);
        TweenScale.Begin(node, 0.25f, Vector3.One).method = Ease.BackOut;
        TweenPosition.Begin(node, 0.9f, node.LocalPosition + new Vector3(0, critical ? 110 : 80, 0)).method = Ease.CubicOut;
        var fade = TweenAlpha.Begin(node, 0.3f, 0);
        // Fading starts at 0.65 seconds and takes 0.3, so it ends at 0.95, just after the rise of
        // 0.9 seconds, and only then is the node destroyed.
        fade.delay = 0.65f;
        fade.onFinished.Add(node.Destroy);
    }
}

/// <summary>Stands over a point of the scene: an object and a shift from it. It hides while the point is outside of the picture.</summary>
sealed class PlateFollower : Component
{
    /// <summary>
    /// A hidden plate is moved far to the left instead of being switched off, so its own LateStep
    /// can bring it back.
    /// </summary>
    static readonly Vector3 parked = new(-10_000, 0, 0);

    public SceneObject? target { get; set; }
    /// <summary>In the scene, for the height above the head.</summary>
    public Vector3 offset { get; set; }
    /// <summary>In units of the interface.</summary>
    public Vector2 shift { get; set; }

    protected override void LateStep() => Place();

    public void Place()
    {
        if (!target.Alive() || Camera.Of(target.Layer) is not { } scene) { Owner.Position = parked; return; }
        var at = UIRoot.FromScene(scene, target.Position + offset);
        // The margin of 100 units keeps a plate in place while its point is just outside but part
        // of it may still be seen.
        bool seen = MathF.Abs(at.X) < UIRoot.Width / 2 + 100 && MathF.Abs(at.Y) < UIRoot.Height / 2 + 100;
        Owner.Position = seen ? new(at + shift, Owner.Position.Z) : parked;
    }
}
