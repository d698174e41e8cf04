namespace Realm.Game.Combat;

/// <summary>What the displays of a fight show: automatic fighting, the bar of the monster or boss, drops on their way.</summary>
public sealed class BattleMode : BaseMode<BattleMode>
{
    public const int UpdataAutoSystemStatu = 1;
    public const int UpdateTopRightHpBar = 2;
    public const int UpdateStageInfo = 3;
    public const int UpdateMonsterDeath = 4;
    public const int UpdateGoodsPickup = 5;
    public const int UpdateHalfAutoSystemStatu = 6;
    public const int UpdateShieldBar = 7;

    const uint MapWithHiddenHp = 40001;
    const double SecondsOnOneMonster = 3;
    const float SameRow = 0.5f;

    double curMonsterTime;
    ulong currentHp, fullHp;

    /// <summary>The monster that is shown.</summary>
    public MonsterVo? curMonster { get; private set; }
    /// <summary>Fill of the topmost bar of the monster that is shown, 0 to 1, and the same before the last hit.</summary>
    public float CurrentHpRate { get; private set; }
    public float PreviousHpRate { get; private set; }
    public int CurShielDef { get; private set; }
    public int MaxShielDef { get; private set; }
    // Made when somebody reads them: a fight changes them hundreds of times a second.
    public string HpString => curMonster == null ? ""
        : MapParser.Instance.MapVo is { unikey: MapWithHiddenHp } ? "???/???" : $"{currentHp}/{fullHp}";
    public string MonsterName => curMonster?.SysMonsterVO is { } record ? MonsterConst.MonsterName(record) : "";
    public int MonsterLvl => curMonster?.lvl ?? 0;
    public int MonsterType => curMonster?.SysMonsterVO?.quality ?? 0;
    public int MonsterIcon => curMonster?.Icon ?? 0;
    /// <summary>Bars that still hold something.</summary>
    public int LeftCount { get; private set; }
    /// <summary>Drops whose flight is still to be played: who took it, a comma, the drop's key.</summary>
    public Queue<string> GoodsQueue { get; } = new();

    public bool IsAutoSystem
    {
        get;
        set
        {
            field = value;
            DataUpdate(UpdataAutoSystemStatu);
        }
    }

    public bool IsHalfAutoSystem
    {
        get;
        set
        {
            field = value;
            DataUpdate(UpdateHalfAutoSystemStatu);
        }
    }

    public string StageInfo
    {
        get;
        set
        {
            field = value;
            DataUpdate(UpdateStageInfo);
        }
    } = "";

    public void AddDropKey(string key)
    {
        GoodsQueue.Enqueue(key);
        DataUpdate(UpdateGoodsPickup);
    }

    public void DoMonsterDeath() => DataUpdate(UpdateMonsterDeath);

    /// <summary>Shows a monster's HP. Another monster takes the bar after three seconds, or at once if the caller insists.</summary>
    public void SetCurrentHp(ulong previousHp, MonsterVo monster, bool ignore = false)
    {
        double now = Platform.Clocks.Game;
        if (monster != curMonster)
        {
            if (!ignore && curMonster != null && now - curMonsterTime < SecondsOnOneMonster) return;
            curMonster = monster;
            curMonsterTime = now;
        }
        if (monster.SysMonsterVO is not { } record) return;
        ulong hp = monster.Hp, current = monster.CurHp;
        // A record without bars, or without HP, shows one bar.
        ulong bar = Math.Max(1, (ulong)MathF.Ceiling((float)hp / Math.Max(1, record.hp_count)));
        LeftCount = (int)((current + bar - 1) / bar);
        (currentHp, fullHp) = (current, hp);
        CurrentHpRate = Rate(current);
        PreviousHpRate = Rate(previousHp);
        DataUpdate(UpdateTopRightHpBar);

        float Rate(ulong value) => value == hp ? 1 : (float)(value % bar) / bar;
    }

    /// <summary>On maps of cross-server bosses: the bar of the boss whom the player is near to.</summary>
    public void UpdateMapBoss(List<MonsterDisplay>? list)
    {
        if (list is not { Count: > 0 })
        {
            MainTopLeftView.Instance.TryCloseHP();
            return;
        }
        if (!MapParser.Instance.IsCrossBoss || AppMap.Instance.me is not { } me) return;
        var at = me.Position;
        foreach (var display in list)
        {
            if (display is not { CrossBossCfg: not null, MonsterVo: { SysMonsterVO: { } record } monster }) continue;
            var boss = display.Position;
            if (!VectorUtils.IsInLine(boss.Y, at.Y, SameRow) || MathF.Abs(boss.X - at.X) > record.sight_range / 200) continue;
            SetCurrentHp(monster.CurHp, monster, true);
            return;
        }
        MainTopLeftView.Instance.TryCloseHP();
    }
}
