namespace Realm.Game.Common.Vo;

// What shared code asks of the displays that show actors. The displays of the scene implement it; tests have small ones.

public interface IDisplay
{
    DisplayVo? GetVo();
    /// <summary>Its scene object still stands.</summary>
    bool HasObject { get; }
    /// <summary>It still belongs to its actor.</summary>
    bool IsUsing { get; }
    Vector3 Position { get; }
    void SetPos(float x, float y);
    /// <summary>Applies the model scale again, the record's own included.</summary>
    void AdjustScale();
}

/// <summary>The display of an actor that moves and fights.</summary>
public interface IActionDisplay : IDisplay
{
    int ActState { get; }
    bool PlayAction(string actionName, bool force, bool allowChangeAction);
    void ShowFootShadow(bool val);
    /// <summary>The HP bar follows the record.</summary>
    void OnHpChange();
    /// <summary>Shows or hides a buff's effect and answers the buff's record.</summary>
    SysBuffVo? SetBuffEffect(uint buffID, bool state, bool clear, uint level);
    void BeDebuff();
}

public interface IRoleDisplay : IActionDisplay
{
    int GetJob();
    int GetSex();
    void InitPassiveSkill();
    void ResetPet(bool needInitSkill);
    void SetTitleId(List<uint> titleList);
    /// <summary>The displays of the pets at its side.</summary>
    IEnumerable<IDisplay> PetList { get; }
}

/// <summary>The local player's display.</summary>
public interface IMeDisplay : IRoleDisplay
{
    Vector3 FollowTarget { set; }
    void SetHalfAi(bool value);
}

public interface IPetDisplay : IActionDisplay
{
    bool IsMyPet { get; }
    void UpdatePassiveSkill();
    void UpdateNormalSkill();
}
