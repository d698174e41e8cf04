using Realm.Game.Combat.Visual;
using Realm.Game.Scene.Control;

namespace Realm.Journeys;

// In the world: walk, travel, click somebody and fight.
public abstract partial class Journey
{
    const string Attack = "skillbtns/container/jineng/btn_bigjineng", Talks = "skillbtns/container/jineng/btn_xiaoxi", Skill = "skillbtns/container/jineng/btn_jineng";

    const float WidestCircle = 4.4f;

    readonly HashSet<Key> held = [];

    protected static MeVo Me => MeVo.instance;
    protected static MeDisplay Hero => AppMap.Instance.me!;

    /// <summary>How many of these the bag holds, or how much of a money.</summary>
    protected static long Owned(uint goodsId) => GoodsMode.Instance.getGoodsCountInBag(goodsId);

    /// <summary>The main screen.</summary>
    protected static UIHand Screen => new(MainView.Instance.gameObject!);

    protected static bool Stands() => AppMap.Instance.me is { HasObject: true } && !MapMode.Instance.IsChangingScene
        && !MapMode.Instance.IsFirstInToScene && !StartLoadingView.Instance.IsOpened;

    protected static bool SeesButtons() => MainView.Instance.gameObject.Alive() && (Screen.Shows(Attack) || Screen.Shows(Talks));

    /// <summary>Waits until the hero stands on a map and the main screen is there.</summary>
    protected void Arrive(uint map)
    {
        Until(() => MapParser.Instance.MapId == map && Stands(), $"the player stands on map {map}");
        Until(SeesButtons, "the main screen opens");
        Frames(60);
        // Whatever has put it away on the last map.
        if (map is Maps.Town or Maps.Sunmeadow) Until(() => Screen.Shows("left/task/btnLeft"), "the list of quests is there");
    }

    // ---- walking

    /// <summary>Holds these keys and lets go of all others.</summary>
    protected void HoldKeys(params ReadOnlySpan<Key> wanted)
    {
        foreach (var key in held.ToArray())
            if (!wanted.Contains(key) && held.Remove(key)) Platform.Input.Scripted.Keys.Add((key, false, false));
        foreach (var key in wanted)
            if (key != Key.None && held.Add(key)) Platform.Input.Scripted.Keys.Add((key, true, false));
    }

    protected void HoldKeysUntil(Func<bool> holds, string what, params Key[] wanted)
    {
        HoldKeys(wanted);
        Until(holds, what);
        HoldKeys();
    }

    /// <summary>Holds the keys that lead to a place; true when the player is there.</summary>
    protected bool Steer(Vector3 to, float near = 0.15f)
    {
        // Far ways follow the road, on which no stone stands.
        if (MathF.Abs(to.X - Hero.Position.X) > 2 && to.Y < 3.3f) to.Y = 1.8f;
        var way = to - Hero.Position;
        bool across = MathF.Abs(way.X) > near, along = MathF.Abs(way.Y) > 0.15f;
        HoldKeys(across ? way.X < 0 ? Key.Left : Key.Right : Key.None, along ? way.Y < 0 ? Key.Down : Key.Up : Key.None);
        return !across && !along;
    }

    protected void WalkTo(float x, float y) => Until(() => Steer(new(x, y, 0)), $"the player walks to {x} {y}");

    protected static MapPointDisplay Gate(uint map) =>
        AppMap.Instance.MapPointList.Find(point => point.MapTransferVo.tar_Map == map)
        ?? throw new JourneyException($"no gate leads from here to map {map}");

    /// <summary>Goes to the gate that leads to a map, and through it.</summary>
    protected void GoTo(uint map)
    {
        var gate = Gate(map).Position;
        Until(() =>
        {
            if (MapParser.Instance.MapId == map || MapMode.Instance.IsChangingScene) return true;
            // Who stands in a gate goes through by steering up.
            if (Steer(gate)) HoldKeys(Key.Up);
            return false;
        }, $"the player goes through the gate to map {map}");
        HoldKeys();
        Arrive(map);
    }

    /// <summary>Spares the way: the world sends the hero to a map.</summary>
    protected void Travel(uint map)
    {
        Order($"go {map}");
        Until(() => MapMode.Instance.IsChangingScene, $"the player sets out for map {map}");
        Arrive(map);
    }

    // ---- others

    /// <summary>The nearest who bears this name: a player, a person of the map or a monster.</summary>
    protected BaseDisplay Actor(string name)
    {
        BaseDisplay? found = null;
        Until(() => (found = AppMap.Instance.ObjectList.Where(one => one.body.Alive() && NameOf(one) == name).MinBy(DistanceTo)) != null,
            () => $"{name} is here; there are {string.Join(", ", AppMap.Instance.ObjectList.Select(NameOf).OfType<string>().Distinct())}");
        return found!;

        static string? NameOf(BaseDisplay one) =>
            one is NpcDisplay npc ? BaseDataMgr.instance.GetNpcVoById(npc.NpcVo?.NpcId is > 0 and var id ? id : npc.ID)?.name
            : one.MonsterVo?.SysMonsterVO?.name ?? one.BaseRoleVo?.Name;
    }

    static float DistanceTo(BaseDisplay other) => Vector3.Distance(other.Position, Hero.Position);

    protected void Click(string name) => Click(Actor(name));

    /// <summary>Clicks somebody, after walking nearer where the edge of the screen or a button is in the way.</summary>
    protected void Click(BaseDisplay actor)
    {
        var box = actor.gameObject?.GetBelow<BoxCollider>() ?? throw new JourneyException($"{actor.gameObject} has no box to be clicked");
        // Whoever strolls behind a button at the edge of the map comes out again.
        Until(() =>
        {
            if (Obstacle(Pixel(Middle(), Layers.Default)) == null) return true;
            Steer(actor.Position, near: 1);
            return false;
        }, "nothing is in the way of a click");
        if (held.Count > 0)
        {
            HoldKeys();
            Frames(Settling);
        }
        Click(Middle(), Layers.Default);

        Vector3 Middle() => (box.WorldBounds.Min + box.WorldBounds.Max) / 2;
    }

    /// <summary>Clicks where the camera of a layer shows a point.</summary>
    protected static void Click(Vector3 point, int layer)
    {
        UIHand.Wait(0);
        var at = Pixel(point, layer);
        if (layer == Layers.Default && Obstacle(at) is { } obstacle) throw new JourneyException($"the place {point} is {obstacle}");
        UIHand.TapAt(at);
    }

    protected static string? Obstacle(Vector2 pixel) =>
        !UIHand.IsOnScreen(pixel) ? "off the screen" : UIEvents.HitAt(pixel) is { } cover ? $"covered by {cover}" : null;

    protected static Vector2 Pixel(Vector3 point, int layer) => Camera.Of(layer)!.WorldToScreen(point).AsVector2();

    // ---- fighting

    /// <param name="kind">0 takes any.</param>
    protected static MonsterDisplay? Nearest(uint kind = 0) => AppMap.Instance.monsterList
        .Where(monster => monster is { CurHp: > 0, HasObject: true, NoBeFind: false } && (kind == 0 || monster.MonsterVo?.monsterId == kind))
        .MinBy(DistanceTo);

    /// <summary>Whoever lets the ground under the hero, or a few steps on, turn red: a blow is about to land there.</summary>
    static MonsterDisplay? Threat(float way = 0) => Hero.IsDie ? null : AppMap.Instance.monsterList.Find(monster => monster is { CurHp: > 0, ActState: ActionState.SKILL1 }
        && MathF.Abs(monster.Position.X - Hero.Position.X - way) < WidestCircle);

    /// <summary>Whoever has left red ground waits there until the blow has fallen.</summary>
    static bool IsRedAhead(float way) => Marked(Hero.Position.X + way) != null || Threat(way) != null;

    /// <summary>Whoever has a wall behind runs past it.</summary>
    static Key Away(MonsterDisplay monster)
    {
        const float room = 2.5f;
        bool left = monster.Position.X > Hero.Position.X;
        return left == (HasRoom(left) || !HasRoom(!left)) ? Key.Left : Key.Right;

        bool HasRoom(bool toTheLeft)
        {
            float from = monster.Position.X, to = from + (toTheLeft ? -room : room);
            return MapParser.Instance.isCanMove(to, Hero.Position.Y) && !MapParser.Instance.IsBarred(from, to);
        }
    }

    /// <summary>The ends of a stretch of ground on which a monster's frost or light lies, or will in a moment.</summary>
    static (float Left, float Right)? Marked(float column)
    {
        const float Body = 0.4f;
        foreach (var one in EffectMgr.Instance.Playing)
        {
            if (one.Effect is not { IsBullet: true, Speed: 0, damage.actionVo.BulletWidth: var width, SkillController: { } owner }
                || owner.GetDisplay() is not MonsterDisplay) continue;
            float half = width * TileConstant.TILE_SIZE / 2 + Body, middle = one.Owner.Position.X;
            if (MathF.Abs(column - middle) < half) return (middle - half, middle + half);
        }
        return null;
    }

    /// <summary>The key that leads off it soonest. Whoever stands in its middle goes on as before, and nobody runs into a wall.</summary>
    Key Off((float Left, float Right) ground)
    {
        const float Undecided = 0.5f;
        float at = Hero.Position.X, more = at - ground.Left - (ground.Right - at);
        if (IsShut(ground.Left) != IsShut(ground.Right)) return IsShut(ground.Left) ? Key.Right : Key.Left;
        if (MathF.Abs(more) < Undecided && (held.Contains(Key.Left) || held.Contains(Key.Right))) return held.Contains(Key.Left) ? Key.Left : Key.Right;
        return more < 0 ? Key.Left : Key.Right;

        bool IsShut(float edge) => !MapParser.Instance.isCanMove(edge, Hero.Position.Y) || MapParser.Instance.IsBarred(at, edge);
    }

    protected bool LeaveRedGround()
    {
        if (Hero.IsDie || Marked(Hero.Position.X) == null && Threat() == null) return false;
        Until(() =>
        {
            if (Hero.IsDie) return true;
            if (Marked(Hero.Position.X) is { } ground) HoldKeys(Off(ground));
            else if (Threat() is { } caster) HoldKeys(Away(caster));
            else return true;
            return false;
        }, "the red ground is left");
        HoldKeys();
        return true;
    }

    /// <summary>Runs after the nearest monster, or on along the way, and uses whatever button is ready, until something holds.</summary>
    protected void Fight(Func<bool> holds, [CallerArgumentExpression(nameof(holds))] string what = "", uint prey = 0)
    {
        int turn = 0;
        Until(() =>
        {
            if (holds()) return true;
            if (IsKeptFromFighting()) HoldKeys();
            else if (Marked(Hero.Position.X) is { } ground) HoldKeys(Off(ground));
            else if (Threat() is { } caster) HoldKeys(Away(caster));
            else if (Nearest(prey) is not { } monster) HoldKeys(prey == 0 ? Key.Right : Key.None);
            else if (MathF.Abs(monster.Position.X - Hero.Position.X) is > 1.3f and < 6
                && Marked(Hero.Position.X + 0.3f * MathF.Sign(monster.Position.X - Hero.Position.X)) != null) HoldKeys();
            else Strike(monster.Position, ref turn);
            return false;
        }, what, seconds: 200);
        HoldKeys();
    }

    /// <summary>A new skill waits until the fight is over, and so does whoever will read of it.</summary>
    static bool IsKeptFromFighting() => !Stands() || !SeesButtons() || WarningView.Instance.IsOpened || Hero.IsDie
        || MapMode.AIPause || MapMode.InStory || CopyEnterView.Instance.IsOpened || SkillsAreAway()
        || SkillOpenView.Instance.IsStanding || SkillOpenView.Instance.IsDue && !Unasked.IsFighting;

    /// <summary>Comes near, turns, and uses whatever button is ready.</summary>
    protected void Strike(Vector3 foe, ref int turn)
    {
        if (!Steer(foe, near: 1.3f)) return;
        bool right = foe.X > Hero.Position.X;
        if (right == Hero.IsMirror) HoldKeys(right ? Key.Right : Key.Left);
        else if (++turn % 8 == 0) Screen.Tap(Ready(turn / 8 % 5) ?? Attack);
    }

    /// <summary>A new function flies to a door, which takes the place of the skills until they have slid back.</summary>
    static bool SkillsAreAway() => FunOpenMgr.Instance.IsRunning || Screen.Node("skillbtns/container/jineng").LocalPosition.X != 0;

    /// <summary>A skill button that holds a skill and has cooled down.</summary>
    protected static string? Ready(int button)
    {
        string path = $"{Skill}{button}";
        return button > 0 && Screen.Shows(path + "/icon") && Screen.Node(path + "/CD/CD_shade").Get<UISprite>()!.fillAmount == 0
            ? path : null;
    }
}
