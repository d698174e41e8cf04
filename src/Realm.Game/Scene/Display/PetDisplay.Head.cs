/*
 * Builds and refreshes the name, HP bar and bonus line above a pet. LoadModelCallBack is the way
 * in: once a body has arrived it sets shadow, name and quality, then, where the map shows blood,
 * the bar and the two bonus checks. Later calls such as SetVisible and DelayChangeHp read the
 * pet's record again and adjust what already hangs there. The views are made on first need and
 * tested with Alive() before use, because making one can fail. Whether the bar is seen is decided
 * in one place, IsHealthSeen.
 */
namespace Realm.Game.Scene.Display;

// What a pet shows above its head, and when it shows at all.
public partial class PetDisplay
{
    const int NoBars = 0, OwnBars = 1;

    const int RobotMagicLevel = 3001;
    const float BonusTime = 2;
    const string BonusEffect = "700010";

    SceneObject? MLBDAdd;

    Quality Threshold => IsMyPet ? Quality.all : Quality.pet;

    public override void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture)
    {
        // The model may arrive after the pet was disposed; then it is released at once and nothing
        // is hung on a dead pet.
        if (IsDetroyed)
        {
            DestroyGo(modUrl, go);
            return;
        }
        base.LoadModelCallBack(go, texture, modUrl, mappingUrl, repTexture);
        // A pet shown outside a scene, or a load that brought no object, ends here without shadow,
        // name or bar.
        if (!isSence || go == null) return;
        ShowFootShadow(!Flies);
        InitGoName();
        UpdateNickname();
        if (body.Alive() && QualityMgr.Q >= Threshold) QualityMgr.SetQuality(body, false);
        // Stops when the map has no row, when show_blood is 0, and when it is 1 and the pet is not
        // the local player's. With 2 the pets of others go on as well.
        if (BaseDataMgr.instance.GetMapVo(MeVo.instance.mapId) is not { show_blood: not NoBars } map || map.show_blood == OwnBars && !IsMyPet) return;
        InitHealthView();
        ShowMLBDAdd();
        ShowRobotMLBDAdd();
    }

    public override void UpdateQuality() => UpdateBodyQuality(Threshold);

    /// <summary>
    /// Passes true just for another player's pet in a scene while the setting is on; without a
    /// known master the answer is false, so the pet is not held back.
    /// </summary>
    public override void SetGameObjScreenOnCreate() =>
        UpdateGameObjsScreenState(isSence && petVo?.MasterVo is { } master && master.Id != MeVo.instance.Id && SystemSettingMode.Instance.sysScreenPet);

    /// <summary>No name hangs in the air over a pet that a setting hides.</summary>
    public override void SetVisible(bool v)
    {
        base.SetVisible(v);
        if (GoName.Alive()) UpdateNickname();
        SetHealthVisible(IsHealthSeen);
    }

    /// <summary>
    /// A missing record matches neither pattern, so it does not hide the bar; a hidden role or 0 HP
    /// does.
    /// </summary>
    bool IsHealthSeen => IsVisible && BaseRoleVo is not ({ isHide: true } or { CurHp: 0 }) && !NoBeFind;

    public override void InitGoName()
    {
        if (!GoName.Alive()) GoName = AddToPlate("", HudView.Type.Pet);
    }

    /// <summary>Where pets fight, bars take the names' place.</summary>
    public void UpdateNickname()
    {
        InitGoName();
        if (!GoName.Alive()) return;
        GoName.SetActive_EX(IsVisible && MapParser.Instance.MapVo is not { with_trump: true });
        GoName.Find("obj/deed")?.Get<UILabel>()?.text = "";
        // A non-empty name in pPet wins, then the name in the record, then an empty text.
        GoName.Find("obj/name")?.Get<UILabel>()?.SetLiteral(petVo?.pPet is { name.Length: > 0 } pet ? pet.name : vo?.Name ?? "");
    }

    public void SetMasterDeed(bool show) => UpdateNickname();

    public override void InitHealthView()
    {
        if (!healthView.Alive())
        {
            healthView = AddToPlate("health", HudView.Type.Pet);
            _healthSlider = healthView?.Find("health")?.Get<UISlider>();
        }
        if (!healthView.Alive()) return;
        // The health view has parts a pet does not use. They are scaled to zero, which hides them
        // without changing their active state.
        foreach (string part in (ReadOnlySpan<string>)["naili", "shield", "icon", "health/line"]) healthView.Find(part)?.LocalScale = Vector3.Zero;
        SetHealthVisible(IsHealthSeen);
        if (_healthSlider == null) return;
        _healthSlider.Owner.LocalPosition = new(-55, -22, 0);
        _healthSlider.value = HpShare.Of(BaseRoleVo);
        // Without a known master the pet counts as a friend.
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
        if (petVo is not { } pet) return;
        if (_healthSlider.Alive())
        {
            _healthSlider.value = HpShare.Of(pet);
            if (MeVo.instance.mapId == MapTypeConst.ChallengeLootScore) LootBattleView.Instance.UpdatePetHp(pet);
            // Has to be asked again after a change of HP, since IsHealthSeen turns false at 0.
            SetHealthVisible(IsHealthSeen);
            if (pet.CurHp == 0) DamageCheck.Instance.ShowOtherHead = false;
        }
        // A solo PvP map is tested first, so the king war views are told just when it is not one.
        if (MapParser.Instance.IsPvpSoloMap)
        {
            if (IsMyPet) BattleView.Instance.UpdatePetHp(pet);
            else ArenaFightView.Instance.UpdatePetHp(pet);
        }
        else if (MapParser.Instance.IsKingWarMap)
        {
            if (IsMyPet) KingwarBattleView.Instance.UpdateMePetHp(pet);
            else KingwarBattleView.Instance.UpdatePetHp(pet);
        }
    }

    // What the magic skill of all pets adds: told once on each map, over the middle of the row.

    public void ShowMLBDAdd()
    {
        if (!IsMyPet) return;
        var pets = PetMode.Instance;
        // Both numbers are whole, so the rest is dropped: a bonus of 250 reads "+2%".
        if (MagicBonus(pets.MagicSkillInfo.level, ref MapMode.Instance.needShowMlBD, pets.EmbattlePets) is { } bonus) ShowBonus($"+{bonus / 100}%");
    }

    public void ShowRobotMLBDAdd()
    {
        if (MasterDisplay is not { IsRobot: true, PlayerVo: { } robot }) return;
        uint level = (uint)robot.GetAttrValueById(RobotMagicLevel);
        // Divided as a float, so a bonus of 250 reads "+2.5%" here.
        if (MagicBonus(level, ref MapMode.Instance.needShowRobotMLBD, robot.PetList) is { } bonus) ShowBonus($"+{bonus / 100f}%");
    }

    /// <summary>Lets the pet shine while the bonus is still to be told. Answers it, in hundredths of a per cent, to the pet that tells it.</summary>
    uint? MagicBonus(uint level, ref bool untold, IReadOnlyList<PetVo?> row)
    {
        MLBDAdd?.SetActive_EX(false);
        if (MapParser.Instance.MapVo is not { with_trump: true } || level == 0 || !untold || row.Count == 0) return null;
        // The flag belongs to the whole row, so it stays up until the row's last pet calls; calls
        // after that one return null.
        if (row[^1]?.Id == ID) untold = false;
        if (body.Alive()) EffectMgr.Instance.CreateMainFollowEffect(BonusEffect, body, new(0, 0.5f, 0));
        // One pet speaks for the row. With four or more entries it is the third; with fewer it is
        // the first, or the second if the first place is empty.
        var teller = row.Count > 3 ? row[2] : row[0] ?? row.ElementAtOrDefault(1);
        return teller?.Id == ID ? BaseDataMgr.instance.GetDataById<SysPetMagicSkill>(level)?.buff : null;
    }

    void ShowBonus(string text)
    {
        if (!MLBDAdd.Alive()) MLBDAdd = AddOverPlate("PetAttrAdd", HudView.Type.Pet);
        if (!MLBDAdd.Alive()) return;
        MLBDAdd.Find("value")?.Get<UILabel>()?.text = text;
        MLBDAdd.Active = true;
        // The timer is bound to the line's own scope, not to the pet's.
        Platform.Timers.After(BonusTime, HideBonus, MLBDAdd.Scope);
    }

    void HideBonus() => MLBDAdd?.SetActive_EX(false);

    public override void DisposeHudview()
    {
        // The bonus line is kept in a field of this class, so it is taken down here, after the
        // base has removed its own items.
        base.DisposeHudview();
        Destroy(ref MLBDAdd);
    }
}
