namespace Realm.Game.Scene.Control;

/// <summary>
/// The thinking half of an actor. It fights by itself in one of two modes: fully automatic, or half, which the player's
/// steering holds back.
/// </summary>
public class BaseAIController(ActionDisplay display) : BaseControler(display)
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
    public ActionDisplay? GetCharmTarget() => null; // TODO

    /// <summary>The floating text of a hit.</summary>
    public virtual void AddHudView(bool isDodge, bool isCrit, bool isParry, long cutHp, long curHp, Color32 color, HeadInfoItemType type, bool isMe, bool split)
    {
        // TODO
    }

    /// <summary>A hit moved the actor.</summary>
    public virtual void GeneralAngryParam(ActionVo? action) { }
}
