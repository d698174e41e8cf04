namespace Realm.Game.Scene.Display;

// Figures that look like players and only stand there.
public static partial class DisplayCreater
{
    const ulong FigureHp = 100;
    const float TemperanceColumn = 33.5f, TemperanceRow = 29.5f;

    /// <summary>There is one statue for each title.</summary>
    public static MonumentDisplay CreateMonumentDisplay(PMonument monument, float x, float y, uint title)
    {
        MonumentDisplayDispose(title);
        var display = new MonumentDisplay { title = title, IsShowFootTrace = true };
        SetUpFigure(display, MonumentDisplay.GetPlayerVoByMonumentVO(monument, title), x, y, _ => display.LoadPlayerModelBack());
        return display;
    }

    public static void MonumentDisplayDispose(uint title)
    {
        if (AppMap.Instance.MonumentDisplay.Find(statue => statue.title == title) is not { } old) return;
        old.Dispose();
        AppMap.Instance.MonumentDisplay.Remove(old);
    }

    /// <summary>None when the figure that stands has this level already.</summary>
    public static GuildTemperanceDisplay? CreateGuildTemperanceDisplay(ushort level)
    {
        if (AppMap.Instance.GuildTemperance is { } old)
        {
            if (old.PlayerVo?.Level == level) return null;
            old.Dispose();
            AppMap.Instance.GuildTemperance = null;
        }
        var display = new GuildTemperanceDisplay();
        SetUpFigure(display, GuildTemperanceDisplay.GetPlayerVo(level), TemperanceColumn * TileConstant.TILE_SIZE,
            TemperanceRow * TileConstant.TILE_SIZE, _ => display.AddScript(display.gameObject));
        return display;
    }

    static void SetUpFigure(RoleDisplay display, PlayerVo vo, float x, float y, OnFinish dress)
    {
        (vo.X, vo.Y, vo.Hp) = (x, y, FigureHp);
        vo.CurHp = FigureHp;
        WearJob(vo, vo.fashionId);
        display.Create(vo, dress, true, true);
        AppMap.Instance.AddDisplay(display);
    }
}
