/*
 * Lists the actors whom this actor may hit and picks one target from them. GetEnemyDisplay gathers
 * candidates by the kind of map and of actor, sweeps out those who cannot be hit now and applies
 * the rule for shared bosses. The searches after it ask for a fresh list and choose by distance,
 * by the skill's cover or by wounds. The lists come from a ring of four that are cleared and used
 * again, so an answer is good only for a short while.
 */
namespace Realm.Game.Scene.Control;

// Whom the actor may hit now, and whom it had best hit.
public partial class BaseSkillControler
{
    /// <summary>Squared: nobody turns to an enemy farther away.</summary>
    public static float MAX_LOOK_DISTANCE = 36;

    const float LineHeight = 0.5f;
    const int PlayersSide = 1;

    // Asked for by every blow, bullet and thought of every actor: a list serves until the fourth question after it.
    readonly List<ActionDisplay>?[] lists = new List<ActionDisplay>?[4];
    int lastList;

    /// <summary>
    /// A caller still looping over a list when its turn comes again would fail, because Clear
    /// changes it. Three more questions may be asked inside such a loop, a fourth may not.
    /// </summary>
    List<ActionDisplay> NextList()
    {
        lastList = (lastList + 1) % lists.Length;
        var list = lists[lastList] ??= [];
        list.Clear();
        return list;
    }

    /// <summary>
    /// Everybody on the map whom the actor may hit, by its kind, the map's and the rules between players. Who keeps the list for
    /// longer than the blow or the thought that asked makes a copy.
    /// </summary>
    public virtual List<ActionDisplay> GetEnemyDisplay(SysSkillBaseVo? skillBaseVo, bool excludeNMustKill)
    {
        var list = NextList();
        var map = MapParser.Instance;
        // Where teams fight for the ownership of a boss, whom one fights was chosen before.
        bool byTeam = map.IsDarkBoss || map.IsFalseWildLeaderMap || map.IsWorldLeader;
        if (byTeam || map.IsSYMK || map.IsZazeDoorBoss)
        {
            if (display.Type == DisplayType.ROLE && display is RoleDisplay role)
            {
                AddOwnershipFight(list, role.AttackRoleDis, byTeam);
                // Removes from the list it is handed, so this must come before the fighters are
                // copied into the result.
                DropTeamMates(role.AttackRoleList);
                list.AddRange(role.AttackRoleList);
                // The count is taken before the loop, since AddPets appends to the same list; the
                // pets added are not visited themselves.
                for (int i = 0, players = list.Count; i < players; i++)
                    if (list[i] is RoleDisplay player) AddPets(list, player);
                // This answer skips the followers and the sweeps below, so it can still hold
                // someone with no health left; IsOnMyLine tests for that again.
                return list;
            }
            if (display is PetDisplay pet)
            {
                AddOwnershipFight(list, pet.MasterDisplay?.AttackRoleDis, byTeam);
                return list;
            }
        }

        if (display is MonsterDisplay monster) AddForMonster(list, monster);
        else if (display is PetDisplay pet) AddForPet(list, pet);
        else AddForPlayer(list);

        if (display.PlayerVo is { } me)
            foreach (var follower in AppMap.Instance.followList)
                if (CheckEmenyByFightMode(me, follower.PlayerVo)) list.Add(follower);

        // Runs backwards so that RemoveAt shifts only entries already looked at. Whoever stays has
        // a BaseRoleVo and health other than 0.
        for (int i = list.Count - 1; i >= 0; i--)
            if (list[i] is var target && (target.NoBeFind || target.IsBorning || target.BaseRoleVo is null or { IsMeditation: true } or { CurHp: 0 })) list.RemoveAt(i);
        FilterTarget(list);
        return list;
    }

    /// <summary>
    /// With nobody chosen every monster counts; without teams only the chosen one does; with teams
    /// the chosen one's whole team does, or the chosen one alone if no team list is found.
    /// </summary>
    static void AddOwnershipFight(List<ActionDisplay> list, ActionDisplay? target, bool byTeam)
    {
        if (target == null) list.AddRange(AppMap.Instance.monsterList);
        else if (!byTeam) list.Add(target);
        else if (WorldLeaderMode.Instance.GetAttackTeamList(target) is { } team) list.AddRange(team);
        else list.Add(target);
    }

    static void DropTeamMates(List<ActionDisplay> fighters)
    {
        // The team is that of the local player, whoever the actor is; id 0 leaves the list as it
        // is.
        if (MeVo.instance.TeamId == 0) return;
        for (int i = fighters.Count - 1; i >= 0; i--)
            if (TeamMode.Instance.CheckTeamMember(fighters[i].ID)) fighters.RemoveAt(i);
    }

    static void AddPets(List<ActionDisplay> list, RoleDisplay player)
    {
        foreach (var pet in player.PetList)
            if (pet.HasObject) list.Add(pet);
    }

    static void AddForMonster(List<ActionDisplay> list, MonsterDisplay monster)
    {
        // A monster without a SysMonsterVo counts as camp 0 and so may hit players.
        int camp = monster.SysMonsterVo?.camp ?? 0;
        if (camp != PlayersSide && AppMap.Instance.me is { } me)
        {
            list.AddRange(AppMap.Instance.playerList);
            if (!list.Contains(me)) list.Add(me);
            list.AddRange(AppMap.Instance.followList);
            list.AddRange(me.PetList);
        }
        foreach (var other in AppMap.Instance.monsterList)
            if (other.SysMonsterVo?.camp != camp && !other.isTransparent) list.Add(other);
    }

    void AddForPet(List<ActionDisplay> list, PetDisplay pet)
    {
        var me = AppMap.Instance.me;
        // The local player's pet may hit hostile players and their pets; somebody else's pet, in
        // the branch below, finds no player but the local one.
        if (pet.petVo?.MasterVo is { } master && master.Id == MeVo.instance.Id)
        {
            foreach (var player in AppMap.Instance.playerList)
            {
                if (player == me || !CheckEmenyByFightMode(MeVo.instance, player.PlayerVo)) continue;
                list.Add(player);
                list.AddRange(player.PetList);
            }
            // With null for the attacker, monsters of the master's own guild are not spared.
            AddMonsters(list, null);
        }
        else
        {
            list.AddRange(AppMap.Instance.monsterList);
            if (me != null && CheckEmenyByFightMode(pet.petVo?.MasterVo, MeVo.instance))
            {
                list.Add(me);
                list.AddRange(me.PetList);
            }
        }
        // The pet sees the list before followers are added and the dead are swept out.
        pet.CheckTargetInEnemyList(list);
    }

    void AddForPlayer(List<ActionDisplay> list)
    {
        AddMonsters(list, display.BaseRoleVo);
        var map = MapParser.Instance;
        var at = display.Position;
        var self = display.PlayerVo;
        // Half-safe ground protects both ways: an attacker standing on it finds no player in this
        // loop, and a target standing on it is passed over.
        if (!map.isHalf_Safe(at.X, at.Y))
            foreach (var player in AppMap.Instance.playerList)
            {
                var there = player.Position;
                if (map.isHalf_Safe(there.X, there.Y) || !CheckEmenyByFightMode(self, player.PlayerVo)) continue;
                list.Add(player);
                AddPets(list, player);
            }
        // The server decides whether the local player is safe.
        if (AppMap.Instance.me is not { } me || list.Contains(me) || !CheckEmenyByFightMode(self, MeVo.instance)) return;
        list.Add(me);
        list.AddRange(me.PetList);
    }

    /// <summary>Monsters that are not on the players' side; those of the attacker's own guild are spared.</summary>
    static void AddMonsters(List<ActionDisplay> list, BaseRoleVo? attacker)
    {
        foreach (var monster in AppMap.Instance.monsterList)
        {
            if (monster.isTransparent || monster.SysMonsterVo is { camp: PlayersSide }) continue;
            if (attacker != null && monster.MonsterVo is { } vo && vo.isMyGuildMonster(attacker)) continue;
            list.Add(monster);
        }
    }

    /// <summary>On bosses shared by several servers, the local player's side keeps to their own rule.</summary>
    public void FilterTarget(List<ActionDisplay> list)
    {
        if (!MapParser.Instance.IsCrossBoss && !MapParser.Instance.IsSVIPBoss) return;
        if (!IsMe && (display as PetDisplay)?.MasterDisplay is not MeDisplay) return;
        for (int i = list.Count - 1; i >= 0; i--)
            if (!WorldServerModel.Instance.CanAttack(list[i].BaseRoleVo, true)) list.RemoveAt(i);
    }

    public bool CheckEmenyByFightMode(PlayerVo? atk, PlayerVo? beAtk) => SkillMode.Instance.CheckEmenyByFightMode(atk, beAtk);

    bool IsOnMyLine(ActionDisplay target) => target.BaseRoleVo is not null and not { CurHp: 0 } && VectorUtils.IsInLine(target.Position.Y, display.Position.Y, LineHeight);

    public ActionDisplay? FindNearestEnemy(float range, SysSkillBaseVo? skillVo)
    {
        ActionDisplay? best = null;
        // Squares are compared, so no root is needed, and the limit shrinks with each nearer
        // target: range 5 starts it at 25, and an enemy 4 away lowers it to 16. One exactly at the
        // range is not found.
        float limit = range * range;
        foreach (var target in GetEnemyDisplay(skillVo, false))
        {
            if (!IsOnMyLine(target)) continue;
            float distance = Vector3.DistanceSquared(target.Position, display.Position);
            if (distance < limit) (best, limit) = (target, distance);
        }
        return best;
    }

    /// <summary>
    /// No range bounds this search, only the skill's cover. An includeType of 0 admits any type.
    /// </summary>
    public ActionDisplay? FindNearestCoveredEnemy(Damage? damage, int includeType, bool dontCheckDir)
    {
        if (damage == null) return null;
        ActionDisplay? best = null;
        float nearest = float.MaxValue;
        foreach (var target in GetEnemyDisplay(damage.skillVo, false))
        {
            if (includeType != 0 && target.Type != includeType) continue;
            float distance = Vector3.DistanceSquared(target.Position, display.Position);
            if (distance < nearest && DamageCheck.Instance.IsSkillCovered(damage, display, target, dontCheckDir, false, false)) (best, nearest) = (target, distance);
        }
        return best;
    }

    /// <summary>
    /// Uses the hit record, so it answers for the skill whose effect filled that record last, not
    /// for one still in preparation.
    /// </summary>
    public ActionDisplay? FindNearestCoverEnemy(int includeType, bool dontCheckDir) => FindNearestCoveredEnemy(curDamage, includeType, dontCheckDir);

    /// <summary>Turns to the enemy whom the skill had best hit and answers it; one that is only near gets a look.</summary>
    public ActionDisplay? LookAtEnemy(float range, bool autoToward, SysSkillBaseVo? skill)
    {
        // The reach grows with the actor's scale, while the look distance does not: range 3 at
        // scale 2 gives a reach of 6 and a limit of 36.
        float reach = (transform?.LocalScale.X ?? 1) * range, limit = reach * reach, lookLimit = MAX_LOOK_DISTANCE;
        BaseDisplay? best = null, lookTarget = null;
        bool ahead = false;
        foreach (var target in GetEnemyDisplay(skill, false))
        {
            if (!target.HasObject || !IsOnMyLine(target)) continue;
            // The first enemy found ahead ends the search, even if a nearer one stands later in
            // the list.
            if (DamageCheck.Instance.IsInAhead(range, display, target))
            {
                best = target;
                limit = reach * reach;
                ahead = true;
                break;
            }
            Compare(target);
        }
        foreach (var trap in AppMap.Instance.trapList)
            if (trap.TrapVo?.SysTrapVo is { type: 3, subType: 1 }) Compare(trap);

        if (ahead && !autoToward) return best as ActionDisplay;
        if ((best ?? lookTarget) is { } facing) display.LookAtDisplay(facing);
        // Whoever only got a look is not returned, and a trap gives null unless it is an
        // ActionDisplay.
        return best as ActionDisplay;

        // With range 3 and scale 1, an enemy 5 away (25) misses the limit of 9 but becomes the one
        // to look at; one 2 away (4) becomes the best and lowers the limit to 4.
        void Compare(BaseDisplay target)
        {
            float distance = Vector3.DistanceSquared(target.Position, display.Position);
            if (distance < limit) (best, limit) = (target, distance);
            else if (distance < lookLimit) (lookTarget, lookLimit) = (target, distance);
        }
    }

    /// <summary>The most wounded enemy within reach; whoever is unhurt does not count.</summary>
    public ActionDisplay? SearchHpMinEnemy(float range)
    {
        float scale = transform?.LocalScale.X ?? 1;
        // The square of the reach bounds a plain distance: weak enemies are found from farther away.
        float limit = scale * range * range * scale, bestRatio = 1, bestGap = 0;
        ActionDisplay? best = null;
        foreach (var target in GetEnemyDisplay(null, false))
        {
            if (!IsOnMyLine(target)) continue;
            // Measured sideways from the edge of the target's box: 5 away with a width of 2 gives
            // a gap of 4, and an overlap gives 0.
            float gap = MathF.Max(MathF.Abs(target.Position.X - display.Position.X) - target.GetDisplay2DBox().width / 2, 0);
            if (gap >= limit) continue;
            var vo = target.BaseRoleVo!;
            float ratio = (float)vo.CurHp / vo.Hp;
            // The lower share of health wins whatever the gap, and equal shares go to the nearer.
            // A share of 1 cannot win, since bestRatio starts at 1 and no gap is below the
            // starting 0.
            if (ratio < bestRatio) (best, bestRatio, bestGap) = (target, ratio, gap);
            else if (ratio == bestRatio && gap < bestGap) (best, bestGap) = (target, gap);
        }
        return best;
    }
}
