/*
 * Shows the local player's side in fights between players, and offers a buff item on the brave
 * map. Each opening of the panel runs UpdateInfo for HP and MP, then InitPlayerInfo for head,
 * level and pets; later changes arrive through UpdateHpMpHandler. ShowDuellist fills a dictionary
 * of pet bars that ShowPetHp searches afterwards, so it has to run first. Both are static and take
 * the dictionary as an argument, so another side can be shown with its own. The offer is separate:
 * IsShowBuyBuffView chooses item and buff, and the button's handler reads them.
 */
namespace Realm.Game.Combat;

// Fights of players against each other: the player's own head, HP, MP and pets take the place of what the main screen shows there.
public sealed partial class BattleView
{
    const uint InspireItem = 100120, ShopPanel = 72;
    const float BarTime = 0.5f;

    [Child("PVP")] SceneObject pvpObj;
    [Child("PVP/touxiang/noReborn")] SceneObject noReborn2;
    [Child("PVP/touxiang/icon_touxiang")] UISprite _playerHeadSprite2;
    [Child("PVP/touxiang/sld_hp")] UISlider _sldHp2;
    [Child("PVP/touxiang/sld_hp/hp")] UILabel _healthLabel2;
    [Child("PVP/touxiang/sld_mp")] UISlider _sldMagic2;
    [Child("PVP/touxiang/sld_mp/hp")] UILabel _magicLabel2;
    [Child("PVP/touxiang/pet")] UIGrid gri_pet;
    [Child("PVP/touxiang/pet/0")] SceneObject go_pet;
    /// <summary>Lent to the part that shows a duel.</summary>
    [Child("PVP/time/dik/time")] public UILabel _topTimeLabel2;
    [Child("PVP/qvfc&fyb_touxiang/buyBuff")] SceneObject buyBuff;
    [Child("PVP/qvfc&fyb_touxiang/buyBuff/btn")] Button buyBuffBtn;

    /// <summary>The HP of each pet, by the server's id.</summary>
    readonly Dictionary<ulong, UISprite> hp = [];
    /// <summary>The item that the button offers, and the buff that it gives.</summary>
    uint ConfirmView6ShowId, NeedShowBuff;

    void InitPlayersHeader()
    {
        buyBuff.Active = false;
        buyBuffBtn.onClick += OnClickBuyBuffBtn;
    }

    void InitPlayerInfo()
    {
        var me = MeVo.instance;
        _playerHeadSprite2.SetHeadIcon(me.custom_icon ?? "", me.job, me.sex, me.ChangeJobLevel);
        ShowDuellist(me, noReborn2, gri_pet, go_pet, hp);
    }

    /// <summary>The level and the pets of one side; <paramref name="hp"/> gets the bars of the pets.</summary>
    internal static void ShowDuellist(PlayerVo player, SceneObject levels, UIGrid pets, SceneObject cell, Dictionary<ulong, UISprite> hp)
    {
        // Needs at least two entries back: the first goes to the reborn label, the second to the
        // level label.
        string[] level = VoUtils.GetLevelString(player.Level, true);
        levels.Find("reborn")!.Get<UILabel>()!.text = level[0];
        levels.Find("lv")!.Get<UILabel>()!.text = level[1];

        // Drops the bars of the previous fight, so that a late update for an old pet finds no
        // entry instead of moving a bar that now belongs to another.
        hp.Clear();
        var places = VoUtils.GetGameObjList(pets, cell, player.PetList.Count);
        // Pets and cells are paired by index, so GetGameObjList must not return more cells than
        // PetList has pets.
        for (int i = 0; i < places.Count; i++)
        {
            var (pet, place) = (player.PetList[i], places[i]);
            var icon = place.Find("icon")!.Get<UISprite>()!;
            icon.SetItemIcon((pet.SysPet?.head_icon ?? 0) / 10);
            // Assigned after SetItemIcon, so the monster heads' atlas is the one that stands,
            // whatever that call has left there.
            icon.atlas = AtlasManager.Instance.GetAtlas(AtlasManager.MonsterHeadAtlas);
            place.Find("die")!.Active = false;
            var bar = place.Find("hp")!.Get<UISprite>()!;
            // Pets start with a full bar and no death mark, whatever their HP; the first ShowPetHp
            // corrects this.
            bar.fillAmount = 1;
            hp[pet.Id] = bar;
        }
    }

    void UpdateInfo()
    {
        var me = MeVo.instance;
        UpdateHealth(me.CurHp, me.Hp);
        UpdateMagic((int)me.CurMp, (int)me.Mp);
    }

    /// <summary>
    /// The parameter hp is the maximum and hides the dictionary of pet bars, which has the same
    /// name.
    /// </summary>
    void UpdateHealth(ulong curHp, ulong hp)
    {
        _healthLabel2.text = $"{VoUtils.GetHpStringValue(curHp)}/{VoUtils.GetHpStringValue(hp)}";
        Fill(_sldHp2, curHp, hp);
    }

    void UpdateMagic(int curMp, int mp)
    {
        // A negative value is written as 0, which matches the empty bar that Fill makes of it.
        _magicLabel2.text = $"{Math.Max(0, curMp)}/{mp}";
        Fill(_sldMagic2, curMp, mp);
    }

    static void Fill(UISlider bar, float current, float full)
    {
        // 250 of 1000 gives 0.25 and 1200 of 1000 is held at 1; a maximum of 0 gives an empty bar
        // instead of a division by zero.
        float part = full > 0 ? Math.Clamp(current / full, 0, 1) : 0;
        // Only a visible bar glides to its new value; a hidden one is set at once, so it is right
        // when it appears.
        if (bar.Owner.ActiveInTree) TweenSlider.Begin(bar.Owner, BarTime, part);
        else bar.value = part;
    }

    public void UpdatePetHp(PetVo vo) => ShowPetHp(vo, hp);

    /// <summary>Who has died stays marked until the next fight.</summary>
    internal static void ShowPetHp(PetVo vo, Dictionary<ulong, UISprite> hp)
    {
        // A pet without a record, or one that ShowDuellist has not entered, is passed over.
        if (vo.pPet is not { } record || !hp.TryGetValue(record.id, out var bar)) return;
        // The record's hp serves as the maximum: 30 of 120 fills 0.25. Without the cast a division
        // of whole numbers would give 0 for everything below full.
        bar.fillAmount = record.hp > 0 ? (float)vo.CurHp / record.hp : 0;
        if (vo.CurHp == 0) bar.Owner.Parent!.Find("die")!.Active = true;
    }

    // ---- help for the brave challenge

    public void IsShowBuyBuffView()
    {
        var me = MeVo.instance;
        // Runs at each opening and again when the player's buffs change, so the offer disappears
        // once a global fighter buff is there.
        buyBuff.Active = me.mapId == MapTypeConst.BraveMap && me.FindtBuffAll(buff => buff.id == BuffMode.BUFFID_FIGHTER && VoUtils.IsGlobalBuff(buff.pBuff)).Count == 0;
        // Set only while the offer shows; the click handler depends on these values, and its
        // button lies inside the hidden object otherwise.
        if (buyBuff.Active) (ConfirmView6ShowId, NeedShowBuff) = (InspireItem, BuffMode.BUFFID_FIGHTER);
    }

    void OnClickBuyBuffBtn(SceneObject go)
    {
        // A player who already owns the item is led to using it; only one without it gets the
        // offer to buy.
        if (GoodsMode.Instance.GetPGoodsByGoodsId(ConfirmView6ShowId) != null)
        {
            UseInspireItemView.Instance.OpenViewById(ConfirmView6ShowId);
            return;
        }
        var buff = BaseDataMgr.instance.GetSysBuffVo(NeedShowBuff, 1);
        string offer = Word("BattleView_3900", GoodsConst.GetItemName(ConfirmView6ShowId, false), buff?.name, buff?.desc);
        ConfirmView6.Instance.InitOpenView(ConfirmView6ShowId, offer, ShopPanel, 0);
    }
}
