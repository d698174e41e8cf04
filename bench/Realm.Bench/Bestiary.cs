using Realm.Engine;
using Realm.Engine.Ui;
using Realm.Game.Config;
using Realm.Game.Modules.MonsterAtlas;
using Realm.Game.Modules.MonsterAtlas.Cards;
using Realm.Protocol;
using Realm.Tables;

namespace Realm.Bench;

/// <summary>
/// A page of the monster atlas with 500 cards, half of them active, scrolled from the first to the last and back. What counts is the work of its
/// thread, so that a busy machine changes nothing.
/// </summary>
public static class Bestiary
{
    const int Count = 500;
    const uint First = 1_000;

    /// <summary>Milliseconds of the slowest frame, and the bytes allocated on the way.</summary>
    [Bench("bestiary", "slowest frame while an atlas of 500 cards is scrolled through", Milliseconds = 8)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        Town.world.Step("An order", () => Town.world.Console.TryRun("level 40", out _));
        Settle(600);
        var cards = MonsterAtlasMode.Cards;
        var table = BaseDataMgr.instance.GetDicByType<SysBossManual>()!;
        table.Clear();
        for (uint i = 0; i < Count; i++)
        {
            var like = cards[(int)i % cards.Count];
            table[First + i] = new SysBossManual
            {
                id = First + i, type = 100, type_name = like.type_name, color = like.color, item = like.item, lvl = like.lvl,
                attr = like.attr, exp = like.exp, resource_id = like.resource_id, name = like.name,
            };
        }
        MonsterAtlasMode.Instance.UpdateMonsterAtlasData(new() { essence = 100, list = [.. Enumerable.Range(0, Count / 2).Select(i => new PHandbook
        {
            id = First + 2 * (uint)i, color = 20, type = 100, lvl = (ushort)(1 + i % 5), fightpoint = (ulong)(100 + i),
        })] });
        MonsterAtlasView.Instance.OpenView();
        Settle();
        var list = MonsterAtlasView.Instance.FindInChild<UIScrollView>("Info/Items")!;

        // What the start of the game has left is not the list's.
        GC.Collect();
        double slowest = 0;
        long before = GC.GetAllocatedBytesForCurrentThread();
        float way = 60;
        int turns = 0;
        for (int frame = 0; frame < 20_000 && turns < 2; frame++)
        {
            double work = Windows.WorkOfThread();
            list.MoveRelative(new(0, way));
            if (list.RestrictWithinBounds(instant: true)) (way, turns) = (-way, turns + 1);
            Platform.Frame();
            slowest = Math.Max(slowest, Windows.WorkOfThread() - work);
        }
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        if (turns < 2) throw new InvalidOperationException("The list has no end.");
        MonsterAtlasView.Instance.CloseView();
        return (slowest, bytes);
    }

    static void Settle(int frames = 60)
    {
        for (int frame = 0; frame < frames; frame++) Platform.Frame();
    }
}
