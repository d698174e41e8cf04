namespace Realm.Game.Combat;

/// <summary>The buttons that the player fights with.</summary>
public sealed partial class BattleSkillsView
{
    public static readonly BattleSkillsView Instance = new();

    public bool CheckChangeModeCd() => true; // TODO
    public void ResetChangeModeCd() { } // TODO
    public void SetSkillIcon() { } // TODO
}
