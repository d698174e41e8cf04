namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>The page of the blood bosses, who only deal with heroes in strong enough blood gear.</summary>
public sealed class BloodBossView : GearBossPage<BloodBossView, BloodBossItem>
{
    public override int panelID => Function.BloodBoss;

    [Child("go_info/go_condition/lab_lvl")]       UILabel lab_lvl;
    [Child("go_info/go_condition/lab_condition")] UILabel lab_condition;

    static BloodBossModel Mode => BloodBossModel.Instance;

    protected override IGearBosses Bosses => Mode;
    protected override uint Prices => GameConst.BuyTimes_BloodBoss;
    protected override string AttemptsWord => "BloodBossView_800";
    protected override (string Ticket, string Purchase) MoreWords => ("BloodBossView_100", "BloodBossView_200");
    protected override BossRemindMode.BossType Reminder => BossRemindMode.BossType.BloodBoss;

    public override void Init()
    {
        base.Init();
        (lab_resetDesc.text, go_setting.text) = (Word("BloodBossView_300"), Word("BloodBossView_400"));
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(BloodMode.Instance, BloodUpdated);
    }

    void BloodUpdated(object sender, int code)
    {
        if (code == BloodMode.BLOOD_EQUIPT) ShowInfo(curSelectIndex);
    }

    protected override void RequestInfo() => BloodBossControl.Instance.RequestBloodBossInfo();

    protected override void ShowNeeds(SysBossFight boss)
    {
        uint power = BloodMode.Instance.GetAllEquipScore();
        lab_lvl.text = $"{(MeVo.instance.Level < boss.enter ? Short : "")}{MeVo.instance.Level}/{boss.enter}";
        lab_condition.text = $"{(power < boss.score ? Short : "")}{power:N0}/{boss.score:N0}";
    }

    protected override string Refusal(SysBossFight boss) => Word(Mode.GetBossInfo(boss.monster) == null ? "BloodBossView_700"
        : Mode.IsResting(boss.monster) ? "BloodBossView.Resting" : MeVo.instance.Level < boss.enter ? "BloodBossView_600" : "BloodBossView_500");
}

/// <summary>A blood boss in the list.</summary>
public sealed class BloodBossItem : GearBossItem
{
    protected override IGearBosses Bosses => BloodBossModel.Instance;
    protected override (string Level, string Grade) Words => ("BloodBossView_900", "BloodBossView.Grade");
}
