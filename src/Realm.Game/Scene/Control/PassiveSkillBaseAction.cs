/*
 * Gives passive skills their common tools: cooldown, chance, notice and the handing out of buffs.
 * PassiveSkillController sets controller and skillVO, steps Loop and offers events through the On
 * methods, which do nothing here. An override such as those in PassiveSkillUseSkillAction tests
 * IsCD, CheckRate and CheckSpcArg, then calls StartCD and acts. An action without a row may be
 * looped but not offered an event, since the tests read skillVO.
 */
namespace Realm.Game.Scene.Control;

/// <summary>One passive skill: its cooldown, its chance, its buffs and its notice. This class itself answers no event.</summary>
public partial class PassiveSkillBaseAction
{
    /// <summary>Chances and shares are parts of this.</summary>
    public const int Whole = 10000;

    const int ForgetsKillsEvery = 2, BossQuality = 3;

    /// <summary>
    /// The number stands third in a buff row, so the order here is fixed: names without a value
    /// count on, which makes Family 4, FamilyToo 5 and Pets 10.
    /// </summary>
    enum Receiver { Owner = 1, Other, Master, Family, FamilyToo, OtherButBosses = 9, Pets }

    /// <summary>Missing, as is the row, in an action that only holds the place of its group.</summary>
    public PassiveSkillController controller = null!;

    readonly CDAction cdAction = new();
    readonly List<ulong> killId = [];
    double time;

    /// <summary>
    /// Assigning the row also hands its cd to cdAction, so it has to come before StartCD.
    /// </summary>
    public SysSkillBaseVo skillVO
    {
        get;
        set => (field, cdAction.CDTime) = (value, value.cd);
    } = null!;

    public bool IsCD => cdAction.IsCD || controller.IsCommonCD(skillVO.type);
    public bool NeedSyn => MapParser.Instance.NeedSyn;

    public virtual void Update() { }
    public virtual void OnAttackDamageCheck(PassiveSkillDamageCheckVO checkVO) { }
    public virtual void OnAttackOver(ActionDisplay attacker, ActionDisplay? enemy, ulong cutHp, Damage? damage, DamageParms? parms) { }
    public virtual void OnSkillOver(ActionDisplay attacker, Damage damage) { }
    public virtual void OnBeAttack(ActionDisplay? attacker, ActionDisplay me, ulong cutHp, Damage? damage, DamageParms? parms) { }
    public virtual void OnUseMp(ActionDisplay me, ulong cutMp) { }
    public virtual void OnDeath(ActionDisplay attacker) { }
    public virtual void OnBeDebuff(ActionDisplay attacker) { }
    public virtual void ShowEffect(object parm) { }
    public virtual void Clear() { }

    public void Loop()
    {
        cdAction.Loop();
        Update();
        // A victim stays in killId until the next emptying, and for that long Check8 refuses it as
        // already counted.
        if (Platform.Clocks.Game - time < ForgetsKillsEvery) return;
        time = Platform.Clocks.Game;
        killId.Clear();
    }

    public void StartCD()
    {
        cdAction.Start();
        controller.StartCommonCD(skillVO.type);
        ShowName();
    }

    public bool CheckRate(long rate) => MathUtils.Random(Whole) < rate;

    /// <summary>Some skills only count in fights between players.</summary>
    protected bool Concerns(ActionDisplay? party) =>
        skillVO.type != SkillConst.SubTypePassive_PVP || party is { Type: DisplayType.ROLE or DisplayType.ROBOT };

    /// <summary>
    /// Rounds down: 2000 at 1500 parts gives 3000000 / 10000 = 300. A negative share has to stop
    /// here, because the cast to ulong would make it huge.
    /// </summary>
    protected static ulong Share(ulong amount, int parts) => parts <= 0 ? 0 : (ulong)((float)(amount * (ulong)parts) / Whole);

    /// <summary>Tells the player that a skill of theirs has fired, unless it only renews its buff.</summary>
    public void ShowName()
    {
        var owner = controller.display;
        // Looks only at the first buff row, and on the owner. The notice is dropped when the held
        // buff cannot grow: stack is 0, or overlap has reached it.
        if (skillVO.buff_id is [[var id, ..], ..] && owner.BaseRoleVo?.GetBuffForBuffId((uint)id) is { buffVo: { } row } held
            && (row.stack == 0 || row.stack == held.pBuff.overlap)) return;
        if (owner == AppMap.Instance.me || owner is PetDisplay { IsMyPet: true })
            MainView.skillQueue.Enqueue(Word("PassiveSkillFactory_100") + skillVO.name);
    }

    /// <param name="attacker">The owner.</param>
    /// <param name="enemy">The other party; the owner again where there is none.</param>
    public void AddBuff(ActionDisplay attacker, ActionDisplay? enemy)
    {
        var master = (attacker as PetDisplay)?.petVo?.MasterDisplay as RoleDisplay;
        foreach (int[] row in skillVO.buff_id)
        {
            if (row is not [var id, var level, var receiver, ..]) continue;
            switch ((Receiver)receiver)
            {
                case Receiver.Owner:
                    Put(attacker);
                    break;
                case Receiver.Other:
                // The test belongs to this label alone, so Other reaches a boss as well. A missing
                // enemy passes it too, and Put then drops the null.
                case Receiver.OtherButBosses when enemy?.MonsterVo is not { SysMonsterVO.quality: BossQuality }:
                    Put(enemy);
                    break;
                case Receiver.Master:
                    Put(master);
                    break;
                // For a pet this means its master and itself; for a player, where master is null,
                // the pets and the player.
                case Receiver.Family or Receiver.FamilyToo:
                    Put(master);
                    PutOnPets(attacker as RoleDisplay);
                    Put(attacker);
                    break;
                case Receiver.Pets:
                    PutOnPets(master ?? attacker as RoleDisplay);
                    break;
            }

            void Put(ActionDisplay? target)
            {
                if (target != null) BuffMode.Instance.AddBuff((uint)id, (uint)level, target, NeedSyn, attacker, 0, null);
            }

            void PutOnPets(RoleDisplay? role)
            {
                for (int i = 0; i < role?.PetList.Count; i++) Put(role.PetList[i]);
            }
        }
    }
}
