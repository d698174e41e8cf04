/*
 * Builds PlayerVo and MonsterVo records from the server's descriptions and hands them to PlayerMgr
 * and MonsterMgr, which keep them until they are shown. Players go from AddPlayerInMap, which
 * thins out crowded cities, through Fill and PetOf; a partner who follows gets a smaller record
 * from AddFllowLovePlayer. Monsters go from AddMonInMap through CreateMonsterVo, which takes the
 * basic values from GetMonsterBaseAttr and then lays the server's values over them. That order
 * matters, because the basic step resets attributes.
 */
namespace Realm.Game.Scene.Entry;

// From what the server says of an actor to the record behind its display.
public partial class MapMode
{
    /// <summary>Players known in a city from which on only friends are added, and from which on nobody but the partner.</summary>
    const int Crowd = 10, Throng = 15;

    /// <summary>
    /// With up to 10 known players everybody is added; with 11 to 15 only friends and the partner;
    /// from 16 on only the partner, whose loveId is one's own id. The count is taken once, before
    /// the loop, and the limit holds in cities alone.
    /// </summary>
    public void AddPlayerInMap(List<PMapRole> rolesList)
    {
        uint mapId = MeVo.instance.mapId;
        int known = PlayerMgr.Instance.GetPlayerNum();
        foreach (var role in rolesList)
        {
            if (known > Crowd && MapControl.isCityMap && role.loveId != MeVo.instance.Id
                && (known > Throng || FriendMode.Instance.findFriend(role.id) == null)) continue;
            var vo = new PlayerVo { mapId = mapId, Id = role.id };
            // Queued first: the queue may keep another record. Its display is made on a later frame, when this one is complete.
            if (PlayerMgr.Instance.addPlayer(vo)) Fill(vo, role);
            if (MapParser.Instance.MapVo is { with_trump: true }) MeVo.instance.SetPetList(null, true);
        }
    }

    /// <summary>
    /// Expects Id and mapId to be set by the caller. Pets come late because they are built with
    /// this record as their master.
    /// </summary>
    static void Fill(PlayerVo vo, PMapRole role)
    {
        vo.path = role.movePaths;
        vo.Name = role.name;
        vo.Level = role.level;
        vo.Hp = role.hpFull;
        vo.CurHp = role.hp;
        vo.job = role.job;
        (vo.X, vo.Y) = (TileConstant.ToPiexls(role.x), TileConstant.ToPiexls(role.y));
        vo.sex = role.sex;
        vo.titleList = role.titleList;
        vo.StateFlag = role.state;
        // What is owned and what is worn start out equal; fashion, wing and mount below are
        // treated alike.
        vo.OrgWeaponId = vo.WeaponId = role.weapon;
        vo.HeadId = role.head;
        vo.HairId = role.hair;
        vo.FightMode = (FightMode)role.pkMode;
        vo.teamId = role.teamId;
        vo.customIcon = role.customIcon;
        // The message model keeps the team by player id, so it has to hear of it here as well as
        // from key 43 in Apply.
        CMessageModel.Instance.OnTeamIdChanged(role.id, role.teamId);
        vo.GlassesId = role.glasses;
        vo.HatId = role.hat;
        vo.FacepieceId = role.mouth;
        vo.OrgFashionId = vo.fashionId = role.fashion;
        vo.OrgWingId = vo.WingId = role.wing;
        vo.WingStar = role.wingAwakeLevel;
        vo.fightCamp = role.camp;
        vo.fightPoint = role.fightPoint;
        vo.vip = role.vip;
        vo.FashionStar = role.fashionStar;
        vo.WeaponStar = role.weaponStar;
        vo.loveId = role.loveId;
        vo.loveName = role.loveName;
        vo.loveState = (LoveState)role.loveState;
        vo.OrgMountId = vo.MountId = role.mountId;
        vo.MountSpeed = role.mountSpeed;
        vo.guildId = role.guildId;
        (vo.guildIcon, vo.guildName) = GuildMode.GetGuildNameIcon(role.guildName);
        vo.guildPosition = role.guildPosition;
        vo.stageLevel = role.stageLevel;
        vo.medalID = role.medal;
        vo.nameColorChange = role.nameBeautify != 0;
        vo.FameTitleId = role.fameLvl;
        vo.Collect = role.collect;
        vo.Score = role.score;
        vo.ChangeJobLevel = role.turnLvl;
        vo.MountStar = role.mountStar;
        vo.Refine = role.suitRefine;
        vo.servId = role.servId;
        vo.AchieveLvl = role.achieveLvl;
        // Only the first entry counts; an empty list gives null.
        vo.NeedCreateFightSpirit = role.fightSpirit is [var spirit, ..] ? spirit : null;
        vo.isHaveFightSpirit = role.fightSpirit.Count > 0;
        vo.fightTitle = role.fightPointTitle;
        vo.adornList = role.adornList;
        vo.deed = role.deed;
        vo.guarder = role.guarder;
        // Each buff is looked up at level 1; an id without a row is skipped.
        foreach (uint id in role.buffList)
            if (BaseDataMgr.instance.GetSysBuffVo(id, 1) is { } buff) vo.AddBuff(BuffMode.Instance.MakePBuff(buff, null));
        if (role.cbPet != 0)
        {
            vo.ChangedTriggerType = 2;
            DisplayCreater.SetPetChangeVo(vo, role.cbPet);
        }
        // An empty list leaves the attributes as they are instead of overwriting them with
        // nothing.
        if (role.battleInfo.Count > 0) vo.setAttrByPBase(role.battleInfo, true);
        if (role.petList.Count > 0) vo.SetPetList([.. role.petList.Select(pet => PetOf(pet, vo))], true);
        // 0 is replaced by 1, so a record never leaves here with 0.
        if (vo.sex == 0) vo.sex = 1;
        vo.shieldType = role.guard;
        vo.m_ElfNSkillList = [.. role.elfSkill];
        if (role.loveInfo is [var partner, ..]) vo.FollowLove = partner;
    }

    static PetVo PetOf(PMapPet pet, PlayerVo master)
    {
        var vo = PetLogic.CreatePetVo(pet, master, null);
        vo.pPet?.petId = pet.petId;
        // The name is the petId as text: 7 becomes "7".
        vo.Name = $"{pet.petId}";
        return vo;
    }

    /// <summary>The partner who walks behind a married player.</summary>
    public void AddFllowLovePlayer(PlayerVo playerVo, PMapLove pl)
    {
        // Nobody follows if the partner is one's own player, who has a display already, or if the
        // map shows no mounts.
        if (pl.id == MeVo.instance.Id || !MapParser.Instance.IsShowMount) return;
        var vo = new PlayerVo { IsFollowLove = true, mapId = playerVo.mapId, Id = pl.id };
        PlayerMgr.Instance.addPlayer(vo);
        vo.Name = pl.name;
        // Level and HP are fixed, not taken from pl: 100 of 100 makes the follower look unhurt.
        vo.Level = 1;
        vo.Hp = vo.CurHp = 100;
        vo.job = pl.job;
        vo.titleList = [];
        vo.fashionId = pl.fashion;
        vo.WingId = pl.wing;
        vo.WingStar = pl.wingAwakeLevel;
        vo.vip = pl.vip;
        // Points back to the player who is being followed.
        vo.loveId = playerVo.Id;
        vo.loveName = "";
        vo.loveState = LoveState.SingleDog;
        vo.medalID = pl.medal;
        vo.nameColorChange = pl.nameBeautify != 0;
        if (vo.sex == 0) vo.sex = 1;
    }

    public void AddMonInMap(List<PMapMon> monList)
    {
        string mapId = $"{MeVo.instance.mapId}";
        foreach (var monster in monList)
        {
            var vo = CreateMonsterVo(monster, out bool isNew, out bool succ);
            // One that was waiting is already in MonsterMgr and has been updated in place, so only
            // new ones of a known kind are added.
            if (isNew && succ) MonsterMgr.Instance.addMonster(mapId, vo);
        }
    }

    /// <summary>One that still waits for its display is brought up to date; any other gets a record of its own.</summary>
    /// <param name="succ">Whether the tables know this kind of monster.</param>
    public MonsterVo CreateMonsterVo(PMapMon monIn, out bool isNew, out bool succ)
    {
        uint mapId = MeVo.instance.mapId;
        var waiting = MonsterMgr.Instance.GetMonster($"{mapId}", $"{monIn.id}");
        isNew = waiting == null;
        var vo = waiting ?? new MonsterVo();
        vo.target = monIn.belong;
        vo.isRobot = monIn.robot.Count > 0;
        if (vo.isRobot) vo.robot = monIn.robot[0];
        vo.mapId = mapId;
        vo.Id = monIn.id;
        vo.monsterId = monIn.monid;
        // A kind without a row gives 0 here, and succ below tells the caller.
        vo.stiffOpp = (uint)(vo.SysMonsterVO?.stiff_opp ?? 0);
        vo.InitBuffList = monIn.buffList;
        vo.Level = monIn.lvl;
        (vo.X, vo.Y) = (TileConstant.ToPiexls(monIn.x), TileConstant.ToPiexls(monIn.y));
        // Must come before the server's HP and attributes, since it sets existing attributes to 0
        // and would wipe them out.
        succ = GetMonsterBaseAttr(vo);
        vo.Hp = monIn.hpFull;
        vo.ServerSetMonsterHp(monIn.hp);
        vo.guildId = monIn.guildId;
        vo.servId = monIn.serverId;
        vo.StateFlag = monIn.state;
        vo.SetAttrByKVList(monIn.attrList);
        // Kept so that a later GetMonsterBaseAttr can restore the values after its reset. The full
        // HP is added under key 1: with 3=50 and a full HP of 800 the list is 3=50, 1=800.
        vo.baseAttr = [.. monIn.attrList.Select(pair => new PKeyValue64 { key = pair.key, val = pair.val }), new() { key = 1, val = monIn.hpFull }];
        return vo;
    }

    /// <summary>
    /// A robot takes its values from its own description and needs no row. For any other monster
    /// without a row the result is false and nothing has been changed.
    /// </summary>
    public bool GetMonsterBaseAttr(MonsterVo enemyVo)
    {
        if (enemyVo is { isRobot: true, robot: { } robot })
        {
            VoUtils.SetMonsterRobot(enemyVo, robot);
            return true;
        }
        if (enemyVo.SysMonsterVO is not { } row) return false;
        enemyVo.Name = row.name;
        // Walks a copy of the keys because the loop writes to AllAtts. Attributes that IsNotReset
        // names keep their values.
        foreach (int id in enemyVo.AllAtts.Keys.ToArray())
            if (!VoUtils.IsNotReset(id)) enemyVo.AllAtts[id] = 0;
        enemyVo.setAttrByPBase(enemyVo.baseAttr, false);
        // The table holds thousandths: 1500 becomes 1.5.
        enemyVo.MoveRatio = row.move_ratio * 0.001f;
        enemyVo.job = 10;
        return true;
    }

    public MonsterVo MonsterAdapt(MonsterVo enemyVo)
    {
        // The check for a level above 0 also keeps the cast from turning a negative level into a
        // huge one. Without a rule only the ratio list is set. The record is changed in place and
        // returned.
        if (enemyVo.Level > 0 && BaseDataMgr.instance.GetMonsterAdapt((uint)enemyVo.Level) is { } rule) enemyVo.setAttrByMonsterAdapt(rule);
        enemyVo.SetAdaptRatioList(MonAdaptRatioList);
        return enemyVo;
    }
}
