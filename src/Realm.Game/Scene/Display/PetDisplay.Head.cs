namespace Realm.Game.Scene.Display;

// What a pet shows above its head, and when it shows at all.
public partial class PetDisplay
{
    const uint LootMap = 12012;
    const int NoBars = 0, OwnBars = 1;

    Quality Threshold => IsMyPet ? Quality.all : Quality.pet;

    public override void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture)
    {
        if (IsDetroyed)
        {
            DestroyGo(modUrl, go);
            return;
        }
        base.LoadModelCallBack(go, texture, modUrl, mappingUrl, repTexture);
        if (!isSence || go == null) return;
        ShowFootShadow(!Flies);
        InitGoName();
        UpdateNickname();
        if (body.Alive() && QualityMgr.Q >= Threshold) QualityMgr.SetQuality(body, false);
        if (BaseDataMgr.instance.GetMapVo(MeVo.instance.mapId) is not { show_blood: not NoBars } map || map.show_blood == OwnBars && !IsMyPet) return;
        InitHealthView();
    }

    public override void UpdateQuality()
    {
        if (!isSence || curQ == QualityMgr.Q) return;
        if (body.Alive() && IsChangeShowState(Threshold, out bool shown)) QualityMgr.SetQuality(body, shown);
        curQ = QualityMgr.Q;
    }

    public override void SetGameObjScreenOnCreate() =>
        UpdateGameObjsScreenState(isSence && petVo?.MasterVo is { } master && master.Id != MeVo.instance.Id && SystemSettingMode.Instance.sysScreenPet);

    public override void InitGoName()
    {
        if (!GoName.Alive()) GoName = HudView.Instance.AddItem("", InitPivot(), HudView.Type.Pet, 18);
    }

    /// <summary>Where pets fight, bars take the names' place.</summary>
    public void UpdateNickname()
    {
        InitGoName();
        if (!GoName.Alive()) return;
        GoName.SetActive_EX(MapParser.Instance.MapVo is not { with_trump: true });
        GoName.Find("obj/deed")?.Get<UILabel>()?.text = "";
        GoName.Find("obj/name")?.Get<UILabel>()?.SetLiteral(petVo?.pPet is { name.Length: > 0 } pet ? pet.name : vo?.Name ?? "");
    }

    public void SetMasterDeed(bool show) => UpdateNickname();

    public override void InitHealthView()
    {
        if (!healthView.Alive())
        {
            healthView = HudView.Instance.AddItem("health", transform, HudView.Type.Pet, 18);
            _healthSlider = healthView?.Find("health")?.Get<UISlider>();
        }
        if (!healthView.Alive()) return;
        foreach (string part in (ReadOnlySpan<string>)["naili", "shield", "icon", "health/line"]) healthView.Find(part)?.LocalScale = Vector3.Zero;
        healthView.SetActive_EX(BaseRoleVo is not { isHide: true } && !NoBeFind);
        if (_healthSlider == null) return;
        _healthSlider.Owner.LocalPosition = new(-55, -22, 0);
        _healthSlider.value = HpShare.Of(BaseRoleVo);
        ResetHealth(petVo?.MasterVo is { } master && SkillMode.Instance.CheckEmenyByFightMode(MeVo.instance, master));
    }

    /// <summary>1 friend, 0 enemy.</summary>
    public void SetGoHealthStyle(int style)
    {
        if (style is 0 or 1 && _healthSlider.Alive() && _healthSlider.Owner.Find("foreground")?.Get<UISprite>() is { } fill)
            fill.spriteName = style == 1 ? "npc_g" : "npc_1r";
    }

    public void ResetHealth(bool isEnemy) => SetGoHealthStyle(isEnemy ? 0 : 1);

    public override void DelayChangeHp()
    {
        base.DelayChangeHp();
        if (!_healthSlider.Alive()) return;
        _healthSlider.value = HpShare.Of(BaseRoleVo);
        if (BaseRoleVo is { CurHp: > 0 }) return;
        SetHealthVisible(false);
        DamageCheck.Instance.ShowOtherHead = false;
    }

    // The bonus of a magic skill that later pets learn.
    public void ShowMLBDAdd() { }
    public void ShowRobotMLBDAdd() { }
}
