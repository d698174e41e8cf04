using Realm.Cases.Playing;
using Realm.Game.Common.Vo;
using Realm.Game.Scene.Entry;
using Realm.Game.Ui;

namespace Realm.Bench;

/// <summary>What windows leave behind that somebody has looked at once.</summary>
static class Closing
{
    const double MostLeft = 20, MostAfterMap = 5;
    const int Open = 20, Shut = 10, Fewest = 200;
    const uint Home = 10001, Elsewhere = 10002;

    [Bench("closed", "the heap when all windows were opened once and closed: 20 MB more at most, and 5 after a change of maps")]
    static bool Measure()
    {
        Town.Enter();
        foreach (string order in (string[])["guides off", "level 75", "vip 12"]) Town.Order(order);
        Travel();
        // The samples show developers what there is; no player opens them.
        Type[] windows = [.. new GameClasses().Windows.Where(type => !type.Namespace!.StartsWith("Realm.Game.Login", StringComparison.Ordinal)
            && !type.Namespace.EndsWith(".Sample", StringComparison.Ordinal))];
        // What reflection keeps of their classes is no part of the game.
        foreach (var window in windows) GameClasses.InstanceOf(window);
        double before = Heap();
        HashSet<Type> always = [.. windows.Where(IsOpen)];
        int opened = windows.Count(LookAt);
        // Some open by themselves, or do not close at once.
        foreach (var window in windows.Where(IsOpen))
            if (!always.Contains(window)) Try(((IView)GameClasses.InstanceOf(window)!).CloseView);
        Pass(Shut);
        double left = Heap() - before;
        Travel();
        double after = Heap() - before;
        Console.WriteLine($"{opened} windows leave {left:0.0} MB, budget {MostLeft}; after a change of maps {after:0.0} MB, budget {MostAfterMap}");
        if (opened < Fewest) throw new InvalidOperationException("Most windows have stayed shut.");
        return left < MostLeft && after < MostAfterMap;
    }

    static bool IsOpen(Type window) => GameClasses.InstanceOf(window) is IView { IsOpened: true };

    /// <returns>Whether it has opened: some do only with something to show.</returns>
    static bool LookAt(Type type)
    {
        if (GameClasses.InstanceOf(type) is not IView { layerType: not ViewLayer.NoneLayer, url.Length: > 0, IsCloseCantrol: true, IsOpened: false } view) return false;
        Try(view.OpenView);
        Pass(Open);
        bool opened = view is { IsOpened: true, gameObject: not null };
        if (opened) Try(view.CloseView);
        ConfirmMgr.Instance.CloseAll();
        ViewManager.CloseAllView();
        Pass(Shut);
        return opened;
    }

    /// <summary>Some windows miss what they are usually given.</summary>
    static void Try(Action step)
    {
        try { step(); }
        catch (Exception missing) when (missing is not OutOfMemoryException) { }
    }

    /// <summary>There and back.</summary>
    static void Travel()
    {
        foreach (uint map in (uint[])[Elsewhere, Home])
        {
            Town.world.Console.Run($"go {map}");
            Town.Until(() => MeVo.instance.mapId == map && !MapMode.Instance.IsChangingScene, "the next map");
            Pass(300);
        }
    }

    static void Pass(int frames)
    {
        for (int frame = 0; frame < frames; frame++) Town.Pass();
    }

    static double Heap() => GC.GetTotalMemory(forceFullCollection: true) / 1e6;
}
