namespace Realm.Game.Modules.Bosses.Stars;

/// <summary>The page of the fallen stars, and what star gear each of them asks for.</summary>
public sealed class StarBossView : GearBossPage<StarBossView, StarBossItem>
{
    public override int panelID => Function.StarBoss;

    [Child("go_info/go_condition/lab_lvl")]   UILabel lab_lvl;
    [Child("go_info/go_condition/lab_score")] UILabel lab_score;
    [Child("go_info/go_condition/lab_desc")]  UILabel lab_desc;

    static StarBossModel Mode => StarBossModel.Instance;

    protected override IGearBosses Bosses => Mode;
    protected override uint Prices => GameConst.BuyTimes_StarBoss;
    protected override string AttemptsWord => "StarBossView_700";
    protected override (string Ticket, string Purchase) MoreWords => ("GalaxyBossView_100", "GalaxyBossView_200");
    protected override BossRemindMode.BossType Reminder => BossRemindMode.BossType.StarBoss;

    public override void Init()
    {
        base.Init();
        lab_resetDesc.text = Word("StarBossView_100");
        go_setting.text = Word("StarBossView_200");
        // Each hero has stars of its own: nobody else takes them, and there is no need to wait for them.
        go_setting.Owner.Active = false;
    }

    protected override void RequestInfo() => StarBossControl.Instance.RequestStarBossInfo();

    protected override void ShowNeeds(SysBossFight boss)
    {
        var zone = BaseDataMgr.instance.GetDataById<SysStarZone>(boss.monster);
        uint power = StarEquipMode.Instance.GetAllFight();
        lab_lvl.text = $"{(power < boss.score ? Short : "")}{power}/{boss.score}";
        lab_score.text = zone?.shield ?? "";
        lab_desc.text = zone == null ? "" : Word("StarBossView_900", zone.recommend_equipment);
    }

    protected override string Refusal(SysBossFight boss) => Word(Mode.IsResting(boss.monster) ? "BloodBossView_Challenge_CDing1_Desc"
        : Mode.GetBossInfo(boss.monster) != null ? "StarBossView_400" : "StarBossView_600");
}

/// <summary>A fallen star in the list.</summary>
public sealed class StarBossItem : GearBossItem
{
    protected override IGearBosses Bosses => StarBossModel.Instance;
    protected override (string Level, string Grade) Words => ("StarBossView_800", "StarBossView_Grade");
}
