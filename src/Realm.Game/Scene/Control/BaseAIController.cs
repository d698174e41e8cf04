namespace Realm.Game.Scene.Control;

/// <summary>
/// The thinking half of an actor. It fights by itself in one of two modes: fully automatic, or half, which the player's
/// steering holds back.
/// </summary>
public class BaseAIController(ActionDisplay owner) : BaseControler(owner)
{
    public BaseRoleVo? BaseRoleVo;
    /// <summary>The monster that a quest wants; automatic fighting goes for it.</summary>
    public TaskMonsterVo? taskMonster;
    protected bool _isAi;
    protected bool _halfAi;
    /// <summary>A skill was asked for at this game time.</summary>
    public bool HasUseSkill;
    public double HasUseSkillTime;

    public bool IsAi => _isAi;
    public bool isHalfAi => _halfAi;

    public virtual void SetAi(bool value)
    {
        _isAi = value;
        if (value) SetHalfAi(false);
    }

    public virtual void SetHalfAi(bool value)
    {
        _halfAi = value;
        if (value) SetAi(false);
        else taskMonster = null;
    }

    public void SetTaskMonster(TaskMonsterVo? vo) => taskMonster = vo;

    public void UseSkill(uint skillId)
    {
        HasUseSkill = true;
        HasUseSkillTime = Platform.Clocks.Game;
    }

    /// <summary>Whoever charms this actor; none while it is itself.</summary>
    public ActionDisplay? GetCharmTarget() =>
        BaseRoleVo is { IsCharm: true } vo ? AppMap.Instance.GetDisplay(vo.CharmTargetID.ToString(), vo.CharmTargetType) as ActionDisplay : null;

    /// <summary>The floating text of a hit.</summary>
    public virtual void AddHudView(bool isDodge, bool isCrit, bool isParry, long cutHp, long curHp, Color32 color, HeadInfoItemType type, bool isMe, bool split)
    {
        var (text, kind, size) = (isDodge, isCrit) switch
        {
            (true, _) => ("miss", HeadInfoItemType.Miss, 38),
            (_, true) => ($"{Word("AiControllerBase_200")}-{cutHp}", type == HeadInfoItemType.Pet ? HeadInfoItemType.PetCrit : HeadInfoItemType.Crit, 48),
            _ => ((isParry ? Word("AiControllerBase_300") : "-") + cutHp, type, 38),
        };
        HeadInfoItemManager.Instance.ShowHeadInfoByTarget(display, kind, text, -1, Directions.LeftRightRand, 0.4f, 0.9f, size, isMe, split, cutHp, isCrit, -8);
    }

    /// <summary>A hit moved the actor.</summary>
    public virtual void GeneralAngryParam(ActionVo? action) { }
}
