using Realm.Game.Resources;

namespace Realm.Game.Tests.Support;

/// <summary>The running game on maps that the practice world does not have: the test writes their rows and speaks for the server.</summary>
public abstract class SceneTest : WorldTest
{
    protected const uint Town = 10001, Somewhere = 70001, Slime = 11001, Golem = 11029;

    readonly List<Action> undo = [];

    protected SceneTest() => Arrive();

    protected static MapParser Map => MapParser.Instance;
    protected static MeDisplay Hero => AppMap.Instance.me!;
    protected static bool Stands => !MapMode.Instance.IsChangingScene && !MapControl.Instance.IsLoadingMap && !StartLoadingView.Instance.IsOpened;

    /// <summary>Puts a row into its table for this test.</summary>
    protected T Row<T>(uint id, T row) where T : class
    {
        var table = BaseDataMgr.instance.GetTable(typeof(T).Name);
        object? before = table.GetValueOrDefault(id);
        undo.Add(() => { if (before == null) table.Remove(id); else table[id] = before; });
        table[id] = row;
        return row;
    }

    /// <summary>The flat hall of the cave, 36 by 8, with its born point at (11, 1.8) and its end at (34, 1.8).</summary>
    protected SysMapVo Hall(int type, int subtype = 1, uint id = Somewhere, string phases = "[[20005,0,0]]") =>
        Row(id, new SysMapVo { id = (int)id, name = "Hall", type = type, subtype = subtype, resource = phases, zoom = 100 });

    protected void Visit(SysMapVo map, ushort x = 90, ushort phase = 1, byte wave = 0) => Visit((uint)map.id, x, phase, wave);

    protected void Visit(uint map, ushort x = 90, ushort phase = 1, byte wave = 0)
    {
        Server.Sends(Reply_4.write_4_2(map, phase, x, 9, 0, wave));
        Until(() => Map.MapId == map && Stands, $"the player stands on map {map}");
    }

    /// <summary>The requests with this code since the last question.</summary>
    protected List<string> Asked(string code)
    {
        Frames(2);
        return Server.Heard().FindAll(line => line.StartsWith($"request {code} ") || line == $"request {code}");
    }

    protected static string Said => string.Join('|', Viewport.go.Children.Where(node => node.Active && node.Get<MessageView>() != null)
        .SelectMany(node => node.AllBelow<Engine.Ui.UILabel>()).Select(label => label.plainText).Where(text => text.Length > 0));

    /// <summary>Lends windows that have no layout an empty one, and answers which of them have opened.</summary>
    protected Func<string> Watch(params IView[] views)
    {
        foreach (var view in views)
        {
            var node = view.gameObject = new SceneObject(view.GetType().Name, ViewTree.go) { Active = false };
            undo.Add(() =>
            {
                view.CloseView();
                view.Clear();
                node.Destroy();
            });
        }
        return () => string.Join(' ', views.Where(view => view.IsOpened).Select(view => view.GetType().Name));
    }

    protected static PMapRole Player(ulong id, ulong loves = 0) => new()
    {
        id = id, name = $"P{id}", job = 1, sex = 1, level = 5, hp = 100, hpFull = 100, x = 80, y = 9, loveId = loves,
        battleInfo = [new() { key = (uint)PropertyConst.speed, val = 3650 }],
    };

    protected static PMapMon Monster(uint id, ushort x = 170, ushort y = 9, uint kind = Slime) =>
        new() { id = id, monid = kind, x = x, y = y, lvl = 1, hp = 1000, hpFull = 1000 };

    protected MonsterDisplay Shown(PMapMon monster)
    {
        Server.Sends(Reply_4.write_4_7([monster]));
        Until(() => AppMap.Instance.GetMonster($"{monster.id}")?.body.Alive() == true, "the monster stands");
        return AppMap.Instance.GetMonster($"{monster.id}")!;
    }

    public override void Dispose()
    {
        undo.Reverse();
        foreach (var step in undo) step();
        base.Dispose();
    }
}
