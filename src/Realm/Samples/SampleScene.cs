/*
 * Builds the sample field and runs its fight. SampleScene holds the limits of ground and camera
 * and opens a root object with a SampleField, whose Created makes the camera, plates and screen
 * before the fighters that need them. Step walks the knight by the player's wish, lets Think steer
 * everybody else, then refreshes the screen and moves the camera. Attack only starts a movement:
 * the damage comes later, when the clip's event calls Strike and so Land, and the end of the death
 * clip leads to End in the same way.
 */
using System.Numerics;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Devices;
using Realm.Engine.Motion;
using Realm.Engine.Packages;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Game.App;

namespace Realm.Samples;

/// <summary>
/// A field with five adventurers and their monsters: everything that the platform draws and moves, in one picture. The arrow
/// keys, the stick or a press on the ground move the knight; space or the sword button strikes.
/// </summary>
sealed class SampleScene : Sample
{
    /// <summary>
    /// Width is the whole map; fighters walk only between Left and Right, which lie well inside it.
    /// </summary>
    const float Width = 44, Left = 8, Right = 34;
    const float Low = 0.75f, High = 3.1f;

    public override int FramesToSettle => 165;

    public override void Open()
    {
        var root = new SceneObject("SceneRoot");
        root.Add<SampleField>();
    }

    /// <summary>
    /// SampleActor.Walk and ToGround share these limits, so a press beyond the edge becomes a goal
    /// that the knight can reach.
    /// </summary>
    public static Vector3 KeepOnGround(Vector3 place) => new(Math.Clamp(place.X, Left, Right), Math.Clamp(place.Y, Low, High), 0);

    /// <summary>How far the camera may go before the map ends; a flat window shows more than all of it.</summary>
    public static float KeepInView(float x, Camera camera)
    {
        // With size 4 and an aspect of 1.5, half is 6 and x stays between 6 and 38. The cap at
        // half the map keeps the lower limit from passing the upper one, where Clamp would throw;
        // the camera then stands at 22.
        float half = Math.Min(camera.Size * camera.Aspect, Width / 2);
        return Math.Clamp(x, half, Width - half);
    }
}

/// <summary>Runs the sample scene.</summary>
sealed class SampleField : Component
{
    sealed class Fighter(SampleActor actor, string name, Vector2 home)
    {
        public readonly SampleActor Actor = actor;
        public readonly string Name = name;
        /// <summary>
        /// Home is the point around which a fighter strolls and from which it looks for foes. Side
        /// is a hero's distance from the knight, and stays zero for monsters.
        /// </summary>
        public Vector2 Home = home, Side;
        /// <summary>
        /// The point of the present stroll, or null while the fighter rests.
        /// </summary>
        public Vector2? Target;
        /// <summary>
        /// Set by Attack and read when the blow lands; Think also stays with this foe as long as it
        /// lives.
        /// </summary>
        public Fighter? Foe;
        /// <summary>
        /// Game time before which Think starts neither a blow nor a new stroll.
        /// </summary>
        public double Next;
        /// <summary>1 sword, 2 staff, 3 bow; 0 for monsters.</summary>
        public int Job;
        public int Kind, Blow;
        /// <summary>How far blows carry; those of staff and bow carry far.</summary>
        public float Reach = 1.8f;
        public UISlider? Bar;
        public UILabel Plate = null!;
    }

    readonly List<Fighter> heroes = [], monsters = [];
    /// <summary>
    /// Home is the layer's first place, from which Follow works out each shift afresh, so that no
    /// error adds up.
    /// </summary>
    readonly List<(SceneObject Layer, float Lag, Vector3 Home)> backgrounds = [];
    Fighter me = null!;
    Camera view = null!;
    SampleHud hud = null!;
    SampleShow show = null!;
    SceneObject plates = null!;
    /// <summary>
    /// Where the last press on the ground sends the knight; null when there is no such goal.
    /// </summary>
    Vector2? walkTo;

    protected override void Destroyed() => show.StopMusic();

    protected override void Created()
    {
        var eye = new SceneObject("Main Camera", Owner) { LocalAngles = new(10, 0, 0) };
        view = eye.Add(new Camera { Size = 4, Near = 0, Far = 1000, Background = Color32.Rgb(0x8CC8F0) });
        plates = new SceneObject("plates") { Layer = Layers.UI };
        plates.Add(new UIPanel { depth = -1 });
        hud = new SampleHud();
        show = new SampleShow(Owner);
        show.Music("Scene/1102", 0.5f);
        AddScenery();

        AddHero(1, 1, new(20.4f, 1.75f), "Model/Role/1001/Model/1001", "Model/Role/Head/1/Model/1", "Model/Role/Hair/1/Model/1", "Model/Weapon/102");
        AddHero(2, 2, new(21.9f, 2.85f), "Model/Role/2002/Model/2002", "Model/Role/Head/2/Model/2", "Model/Role/Hair/2/Model/2", "Model/Weapon/202");
        AddHero(3, 3, new(18.7f, 0.9f), "Model/Role/3001/Model/3001", "Model/Role/Head/1/Model/1", "Model/Role/Hair/3/Model/3", "Model/Weapon/301");
        AddHero(4, 1, new(22.6f, 0.85f), "Model/Role/1101/Model/1101", "Model/Role/Head/1/Model/1", "Model/Role/Hair/4/Model/4", "Model/Weapon/103");
        AddHero(5, 3, new(17.4f, 1.6f), "Model/Role/3002/Model/3002", "Model/Role/Head/2/Model/2", "Model/Role/Hair/6/Model/6", "Model/Weapon/302");
        me = heroes[0];
        // Needs all heroes placed and the knight chosen. The second hero, for example, gets (21.9
        // - 20.4, 2.85 - 1.75) = (1.5, 1.1).
        foreach (var hero in heroes) hero.Side = hero.Home - me.Home;
        me.Plate.color = Color32.Rgb(0x8FE0FF);

        AddMonster(1, 10001, new(23.6f, 2.0f), 0.9f, 1400);
        AddMonster(2, 10002, new(25.4f, 1.1f), 0.9f, 1800);
        AddMonster(3, 10003, new(28.4f, 1.3f), 0.9f, 1900);
        AddMonster(4, 10101, new(30.2f, 2.2f), 1f, 2400);
        AddMonster(1, 10001, new(31.8f, 1.1f), 0.9f, 1400);
        AddMonster(5, 10009, new(26.4f, 2.5f), 2f, 12_000);
        // A part of 1 puts the camera straight at its place, so the first picture does not glide
        // there.
        Follow(1);
    }

    void AddScenery()
    {
        var package = Platform.Folders.Packages.Open("Scene/1002");
        var scenery = PackagedObject.Read(package, package.AssetNames[0]).Make().Clone(Owner);
        scenery.SetLayer(Layers.Default);
        var ground = scenery.Find("Stages/1002")!;
        // With the camera's own tilt the ground faces it squarely.
        ground.LocalAngles = view.Owner.LocalAngles;
        ground.Position = new(22, 4, 0);
        foreach (var (name, lag) in new[] { ("bg", 0.5f), ("mid", 0.3f) })
            if (ground.Find(name) is { } layer) backgrounds.Add((layer, lag, layer.LocalPosition));
    }

    void AddHero(int number, int job, Vector2 place, string body, string head, string hair, string weapon)
    {
        var actor = SampleActor.Make($"hero{number}", Owner, job, 1.35f, body, ("", head), ("", hair), ("weapon_hand", weapon));
        actor.Hp = actor.HpFull = 5000;
        if (job == 2) actor.Height = 2.95f;
        var hero = Place(heroes, actor, $"SampleHud.role{number}", place, Color32.White);
        (hero.Job, hero.Reach) = (job, job == 1 ? 1.8f : 8);
    }

    void AddMonster(int number, int model, Vector2 place, float scale, int hp)
    {
        var actor = SampleActor.Make($"monster{monsters.Count}", Owner, 0, scale, $"Model/Monster/{model}/Model/{model}");
        (actor.Hp, actor.HpFull, actor.Speed, actor.Height) = (hp, hp, 0.9f, 1.15f * scale);
        var monster = Place(monsters, actor, $"SampleHud.monster{number}", place, number == 5 ? Color32.Rgb(0xFF9AA8) : Color32.Rgb(0xFFE08A));
        (monster.Kind, monster.Reach) = (number, 1 + scale * 0.6f);
        actor.Face(left: true);
        // Can only be set here, as the handler needs the fighter that Place has just made.
        actor.Died = () => End(monster);
    }

    Fighter Place(List<Fighter> side, SampleActor actor, string name, Vector2 place, Color32 color)
    {
        actor.Owner.LocalPosition = new(place, 0);
        // The random start of up to 2 seconds keeps the fighters from acting all at once.
        var fighter = new Fighter(actor, LanguageManager.GetWord(name), place) { Next = Platform.Clocks.Game + Platform.Random.NextDouble() * 2 };
        (fighter.Plate, var bar) = hud.AddPlate(plates, actor, fighter.Name, color, withBar: side == monsters);
        fighter.Bar = side == monsters ? bar : null;
        actor.Strike = () => Land(fighter);
        side.Add(fighter);
        return fighter;
    }

    // ---- one frame

    protected override void Step()
    {
        var input = hud.Direction;
        foreach (var (button, down, at) in UIEvents.ScenePresses)
            if (button == PointerButton.Left && down) walkTo = ToGround(at);
        // Keys or stick drop the goal of an earlier press, so the knight does not turn back to it
        // when they are let go.
        if (input != default) walkTo = null;
        else if (walkTo is { } goal)
        {
            input = goal - me.Actor.Place;
            // Near enough counts as arrived. A step is speed times frame time, about 0.04 at 60
            // frames a second, so the knight would seldom hit the goal exactly and would tremble
            // around it.
            if (input.Length() < 0.15f) (walkTo, input) = (null, default);
            else input = Vector2.Normalize(input);
        }
        me.Actor.Walk(input);
        // Without a living monster the foe is null: the movement still plays, but Land ends
        // without harm.
        if (hud.TakeAttack() is { } clip) Attack(me, Nearest(me, monsters), clip);
        foreach (var hero in heroes)
        {
            if (hero == me) continue;
            // The others keep their places around the knight.
            hero.Home = me.Actor.Place + hero.Side;
            Think(hero, monsters, 7);
        }
        // Monsters see only 2.2 units from home, heroes 7, so it is mostly the heroes who open a
        // fight.
        foreach (var monster in monsters) Think(monster, heroes, 2.2f);
        hud.Show(me.Actor, monsters.Select(monster => (monster.Actor.Place, monster.Actor.Dead)));
        Follow(Platform.Clocks.Delta * 3);
    }

    Vector2 ToGround(Vector2 pixels)
    {
        // The point slides along the view until its Z is 0: from -98.5, with a forward Z of 0.985,
        // that takes 100 units.
        var point = view.ScreenToWorld(new(pixels, 0));
        // The ray runs along the camera's axis until it meets the plane on which everybody stands.
        point += view.Owner.Forward * (-point.Z / view.Owner.Forward.Z);
        var place = SampleScene.KeepOnGround(point);
        return new(place.X, place.Y);
    }

    void Think(Fighter fighter, List<Fighter> foes, float sight)
    {
        var actor = fighter.Actor;
        if (actor.Dead || actor.Busy) return;
        // A living foe is kept even when another comes nearer, which stops fighters from wavering
        // between two.
        var foe = fighter.Foe is { Actor.Dead: false } known ? known : Nearest(fighter, foes);
        // Sight is measured from home, not from where the fighter stands, so a chase cannot draw
        // it further and further away.
        if (foe != null && Vector2.Distance(foe.Actor.Place, fighter.Home) < sight)
        {
            // Staff and bow strike from their place; whoever has to come near stands beside the foe, not in front of it.
            var stand = fighter.Job > 1 ? fighter.Home
                : foe.Actor.Place + new Vector2(actor.Place.X < foe.Actor.Place.X ? -fighter.Reach : fighter.Reach, fighter.Side.Y) * 0.75f;
            // For a reach of 1.8, left of a foe at x 22, the stand is 22 - 1.8 * 0.75 = 20.65.
            // Within half a unit of it the fighter stops walking and waits for its next blow.
            var way = stand - actor.Place;
            if (way.Length() > 0.5f) actor.Walk(Vector2.Normalize(way));
            else if (Platform.Clocks.Game > fighter.Next)
            {
                // Leaves 1.6 to 3.2 seconds between the starts of two blows.
                fighter.Next = Platform.Clocks.Game + 1.6 + Platform.Random.NextDouble() * 1.6;
                Attack(fighter, foe, $"attack{1 + fighter.Blow++ % 3}");
            }
            else actor.Walk(default);
            return;
        }
        // Nobody near: stroll around home.
        if (fighter.Target is { } target)
        {
            var way = target - actor.Place;
            // Having arrived, it rests for 1.5 to 4.5 seconds and stands still through the last
            // line of the method.
            if (way.Length() < 0.1f) (fighter.Target, fighter.Next) = (null, Platform.Clocks.Game + 1.5 + Platform.Random.NextDouble() * 3);
            else { actor.Walk(Vector2.Normalize(way)); return; }
        }
        else if (Platform.Clocks.Game > fighter.Next)
            fighter.Target = fighter.Home + new Vector2(Platform.Random.NextSingle() * 2 - 1, (Platform.Random.NextSingle() - 0.5f) * 0.8f);
        actor.Walk(default);
    }

    /// <summary>
    /// Squared distances have the same order as real ones and need no root. If no foe lives, the
    /// result is null.
    /// </summary>
    static Fighter? Nearest(Fighter from, List<Fighter> foes) =>
        foes.Where(foe => !foe.Actor.Dead).MinBy(foe => Vector2.DistanceSquared(foe.Actor.Place, from.Actor.Place));

    static void Attack(Fighter fighter, Fighter? foe, string clip)
    {
        if (fighter.Actor.Dead || fighter.Actor.Busy) return;
        if (foe != null) fighter.Actor.Face(foe.Actor.Place.X < fighter.Actor.Place.X);
        // Remembered because the blow lands later in the movement, when Land has to know whom it
        // was meant for.
        fighter.Foe = foe;
        fighter.Actor.Act(clip, again: true);
    }

    /// <summary>A blow lands: whoever stands before the fighter is hurt.</summary>
    void Land(Fighter fighter)
    {
        // The foe may have died or walked off since the movement began, so both are checked again
        // here. Tall foes can be hit from further away, by 0.4 of their height.
        if (fighter.Foe is not { Actor.Dead: false } foe) return;
        if (Vector2.Distance(foe.Actor.Place, fighter.Actor.Place) > fighter.Reach + foe.Actor.Height * 0.4f) return;
        bool critical = Platform.Random.Next(5) == 0;
        // A plain blow does 180 to 319, and one in five is critical with three times that.
        // Monsters do a sixth, rounded down: 30 to 53, or 90 to 159.
        int damage = Platform.Random.Next(180, 320) * (critical ? 3 : 1);
        if (monsters.Contains(fighter)) damage /= 6;
        // Heroes cannot die: a blow that would take their last points does 0, so with 100 points
        // left a blow of 120 takes nothing. Monsters take it in full, and Hurt stops at zero.
        foe.Actor.Hurt(Math.Min(damage, foe.Actor.Hp > damage || monsters.Contains(foe) ? damage : 0));
        hud.FloatNumber(plates, foe.Actor, damage, critical, monsters.Contains(foe));
        var middle = foe.Actor.Owner.LocalPosition + new Vector3(0, foe.Actor.Height * 0.42f, 0);
        var (effect, sound) = fighter.Job switch { 2 => (5005, 4011), 3 => (5006, 4022), 1 => (critical ? 5004 : 5003, 4001), _ => (5003, 4032) };
        show.Effect(effect, middle, foe.Actor.Owner.LocalPosition.Y, fighter.Actor.FacesLeft);
        show.Sound($"Skill/{sound}", fighter == me ? 0.7f : 0.3f);
        // Only monsters keep a bar; for heroes Place leaves it null.
        if (foe.Bar != null) foe.Bar.value = (float)foe.Actor.Hp / foe.Actor.HpFull;
    }

    /// <summary>A beaten monster fades and comes back later.</summary>
    void End(Fighter monster)
    {
        hud.Defeated(monster.Kind);
        show.Sound("Skill/4031", 0.5f);
        var actor = monster.Actor;
        // Body and plate are only switched off, and the fighter stays in the list, where Nearest
        // and Think pass over it as dead.
        actor.Owner.Active = monster.Plate.Owner.Parent!.Active = false;
        Platform.Timers.After(4, () =>
        {
            // Full points make it count as alive again, so from here on others may choose it as a
            // foe.
            actor.Hp = actor.HpFull;
            actor.Owner.LocalPosition = new(monster.Home, 0);
            actor.Owner.Active = monster.Plate.Owner.Parent!.Active = true;
            monster.Bar!.value = 1;
            actor.Act("show", again: true);
        });
    }

    void Follow(float part)
    {
        var eye = view.Owner;
        float x = SampleScene.KeepInView(me.Actor.Place.X + 2.2f, view);
        // Steps back 100 units along the view from a point 2.2 ahead of the knight, which leaves
        // more room on the right.
        var wanted = new Vector3(x, 4, 0) - eye.Forward * 100;
        // The limit matters in slow frames: a frame of half a second would give 1.5 and carry the
        // camera past its goal.
        eye.Position = Vector3.Lerp(eye.Position, wanted, Math.Clamp(part, 0, 1));
        // With the camera at x 26 and a lag of 0.5, a layer moves 2 units along with it and so
        // seems further away than the ground.
        foreach (var (layer, lag, home) in backgrounds) layer.LocalPosition = home with { X = home.X + (eye.Position.X - 22) * lag };
    }
}
