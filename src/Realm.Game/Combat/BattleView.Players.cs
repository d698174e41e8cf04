namespace Realm.Game.Combat;

// Fights of players against each other: the player's own head, HP, MP and pets take the place of what the main screen shows there.
public sealed partial class BattleView
{
    const uint Arena = 25001;
    const float BarTime = 0.5f;

    [Child("PVP")] SceneObject pvpObj = null!;
    [Child("PVP/touxiang/noReborn/lv")] UILabel lv = null!;
    [Child("PVP/touxiang/noReborn/reborn")] UILabel reborn = null!;
    [Child("PVP/touxiang/icon_touxiang")] UISprite _playerHeadSprite2 = null!;
    [Child("PVP/touxiang/sld_hp")] UISlider _sldHp2 = null!;
    [Child("PVP/touxiang/sld_hp/hp")] UILabel _healthLabel2 = null!;
    [Child("PVP/touxiang/sld_mp")] UISlider _sldMagic2 = null!;
    [Child("PVP/touxiang/sld_mp/hp")] UILabel _magicLabel2 = null!;
    [Child("PVP/touxiang/pet")] UIGrid gri_pet = null!;
    [Child("PVP/touxiang/pet/0")] SceneObject go_pet = null!;

    /// <summary>The HP of each pet, by the server's id.</summary>
    readonly Dictionary<ulong, UISprite> hp = [];

    void AdjustUiByMapId()
    {
        var map = MapParser.Instance;
        bool arena = map.MapId == Arena || map.IsShenMoDian || map.IsJueZhanYiJi || map.isBraveDuel || map.IsPVPMap || map.IsKingWarRank || map.ISContestMap;
        bool players = arena || map.Is3_10 || map.MapId == MapTypeConst.MiningWarBattleMap;
        fbObj.Active = arena || !players;
        // Some of these maps leave the head of the main screen where it is.
        pvpObj.Active = players && !map.IsCrossTeamDuel && !MainTopLeftView.Instance.IsOpened;
        if (map.IsPVPMap) MainTopRightView.Instance.SetShowExit(true);
    }

    void InitPlayerInfo()
    {
        var me = MeVo.instance;
        string[] level = VoUtils.GetLevelString(me.Level, true);
        (reborn.text, lv.text) = (level[0], level[1]);
        _playerHeadSprite2.SetHeadIcon(me.custom_icon ?? "", me.job, me.sex, me.ChangeJobLevel);

        hp.Clear();
        var places = VoUtils.GetGameObjList(gri_pet, go_pet, me.PetList.Count);
        for (int i = 0; i < places.Count; i++)
        {
            var (pet, place) = (me.PetList[i], places[i]);
            var icon = place.Find("icon")!.Get<UISprite>()!;
            icon.SetItemIcon((pet.SysPet?.head_icon ?? 0) / 10);
            icon.atlas = AtlasManager.Instance.GetAtlas(AtlasManager.MonsterHeadAtlas);
            place.Find("die")!.Active = false;
            var bar = place.Find("hp")!.Get<UISprite>()!;
            bar.fillAmount = 1;
            hp[pet.Id] = bar;
        }
    }

    void UpdateInfo()
    {
        var me = MeVo.instance;
        _healthLabel2.text = $"{VoUtils.GetHpStringValue(me.CurHp)}/{VoUtils.GetHpStringValue(me.Hp)}";
        _magicLabel2.text = $"{me.CurMp}/{me.Mp}";
        Fill(_sldHp2, me.CurHp, me.Hp);
        Fill(_sldMagic2, me.CurMp, me.Mp);
    }

    static void Fill(UISlider bar, float current, float full)
    {
        float part = full > 0 ? Math.Clamp(current / full, 0, 1) : 0;
        if (bar.Owner.ActiveInTree) TweenSlider.Begin(bar.Owner, BarTime, part);
        else bar.value = part;
    }

    /// <summary>Who has died stays marked until the next fight.</summary>
    public void UpdatePetHp(PetVo vo)
    {
        if (vo.pPet is not { } record || !hp.TryGetValue(record.id, out var bar)) return;
        bar.fillAmount = record.hp > 0 ? (float)vo.CurHp / record.hp : 0;
        if (vo.CurHp == 0) bar.Owner.Parent!.Find("die")!.Active = true;
    }
}
