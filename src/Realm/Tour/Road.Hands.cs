using System.Numerics;
using Realm.Engine;
using Realm.Engine.Devices;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Game.Common.Vo;
using Realm.Game.Hud;
using Realm.Game.Resources;
using Realm.Game.Scene.Display;
using Realm.Game.Scene.Entry;
using Realm.Game.Scene.Map;
using Realm.Game.Ui;

namespace Realm.Tour;

// What a player's hands and eyes do on the road: steer, strike, click and wait. They wait for what happens, not for a time.
sealed partial class Road
{
    const string Attack = "skillbtns/container/jineng/btn_bigjineng", Skill = "skillbtns/container/jineng/btn_jineng";

    static readonly Key[] keys = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Space];
    readonly HashSet<Key> held = [];

    static MeVo Me => MeVo.instance;
    static MeDisplay Hero => AppMap.Instance.me!;
    static UIHand Screen => new(MainView.Instance.gameObject!);

    static bool Stands() => AppMap.Instance.me is { HasObject: true } && !MapMode.Instance.IsChangingScene && !MapMode.Instance.IsFirstInToScene && !StartLoadingView.Instance.IsOpened;
    static bool SeesButtons() => MainView.Instance.gameObject.Alive() && Screen.Shows(Attack);

    static void Arrive(uint map)
    {
        Until(() => MapParser.Instance.MapId == map && Stands(), $"the player stands on map {map}");
        Until(SeesButtons, "the main screen opens");
        Wait(60);
    }

    // ---- walking

    /// <summary>Holds these keys and lets go of all others.</summary>
    void Hold(params ReadOnlySpan<Key> wanted)
    {
        foreach (var key in keys)
        {
            bool down = wanted.Contains(key);
            if (down ? held.Add(key) : held.Remove(key)) Platform.Input.Scripted.Keys.Add((key, down, false));
        }
    }

    void HoldUntil(Func<bool> holds, string what, params Key[] wanted)
    {
        Hold(wanted);
        Until(holds, what);
        Hold();
    }

    /// <summary>Holds the keys that lead to a place; true when the player is there.</summary>
    bool Steer(Vector3 to, float near = 0.15f)
    {
        // Far ways follow the road, on which no stone stands.
        if (MathF.Abs(to.X - Hero.Position.X) > 2 && to.Y < 3.3f) to.Y = 1.8f;
        var way = to - Hero.Position;
        bool across = MathF.Abs(way.X) > near, along = MathF.Abs(way.Y) > 0.15f;
        Hold(across ? way.X < 0 ? Key.Left : Key.Right : Key.None, along ? way.Y < 0 ? Key.Down : Key.Up : Key.None);
        return !across && !along;
    }

    void WalkTo(float x, float y) => Until(() => Steer(new(x, y, 0)), $"the player walks to {x} {y}");

    static MapPointDisplay Gate(uint map) =>
        AppMap.Instance.MapPointList.Find(point => point.MapTransferVo.tar_Map == map) ?? throw new RoadException($"no gate leads from here to map {map}");

    /// <summary>Goes to the gate that leads to a map, and through it.</summary>
    void GoTo(uint map)
    {
        var gate = Gate(map).Position;
        Until(() =>
        {
            if (MapParser.Instance.MapId == map || MapMode.Instance.IsChangingScene) return true;
            // Who stands in a gate goes through by steering up.
            if (Steer(gate)) Hold(Key.Up);
            return false;
        }, $"the player goes through the gate to map {map}");
        Hold();
        Arrive(map);
    }

    /// <summary>Clicks where the camera of a layer shows a point.</summary>
    static void Click(Vector3 point, int layer)
    {
        var seen = Camera.Of(layer)!.WorldToScreen(point);
        var at = new Vector2(seen.X, seen.Y);
        (Platform.Input.Scripted.Pointer, Platform.Input.Scripted.PointerInside) = (at, true);
        foreach (bool down in (bool[])[true, false])
        {
            Platform.Input.Scripted.Buttons.Add((PointerButton.Left, down, at));
            UIHand.Frame();
        }
    }

    // ---- fighting

    static MonsterDisplay? Nearest() =>
        AppMap.Instance.monsterList.Where(monster => monster is { CurHp: > 0, HasObject: true }).MinBy(monster => Vector3.Distance(monster.Position, Hero.Position));

    /// <summary>Runs after the nearest monster, or on along the way, and uses whatever button is ready, until something holds.</summary>
    void Strike(Func<bool> holds, string what)
    {
        int turn = 0;
        Until(() =>
        {
            if (holds()) return true;
            if (!Stands() || !SeesButtons() || Hero.IsDie) Hold();
            else if (Nearest() is not { } monster) Hold(Key.Right);
            else if (Steer(monster.Position, near: 1.3f))
            {
                bool right = monster.Position.X > Hero.Position.X;
                if (right == Hero.IsMirror) Hold(right ? Key.Right : Key.Left);
                else if (++turn % 8 == 0) Screen.Tap(Ready(turn / 8 % 5) ?? Attack);
            }
            return false;
        }, what, 6000);
        Hold();
    }

    /// <summary>A skill button that holds a skill and has cooled down.</summary>
    static string? Ready(int button)
    {
        string path = $"{Skill}{button}";
        return button > 0 && Screen.Shows(path + "/icon") && Screen.Node(path + "/CD/CD_shade").Get<UISprite>()!.fillAmount == 0 ? path : null;
    }

    // ---- windows

    static UIHand Opened<T>() where T : BaseView<T>, new()
    {
        Until(() => BaseView<T>.Instance is { IsOpened: true, gameObject: { } node } && node.Alive(), $"{typeof(T).Name} opens");
        Wait(40);
        return new UIHand(BaseView<T>.Instance.gameObject!);
    }

    static void Close<T>(string button = "btn_close") where T : BaseView<T>, new()
    {
        if (BaseView<T>.Instance.IsOpened) new UIHand(BaseView<T>.Instance.gameObject!).Tap(button);
        Until(() => !BaseView<T>.Instance.IsOpened, $"{typeof(T).Name} closes");
        Wait(20);
    }

    // ---- time

    static void Wait(int frames)
    {
        for (; frames > 0; frames--) UIHand.Frame();
    }

    static void Until(Func<bool> holds, string what, int frames = 3000)
    {
        for (; !holds(); frames--)
        {
            Require(frames > 0, $"it never came to this: {what}");
            UIHand.Frame();
        }
    }

    static void Require(bool held, string otherwise)
    {
        if (!held) throw new RoadException(otherwise);
    }
}

/// <summary>Something on the way did not happen; the message says what.</summary>
sealed class RoadException(string message) : Exception(message);
