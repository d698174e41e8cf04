namespace Realm.Game.Modules.Bloodline;

/// <summary>The progress of a bloodline task.</summary>
[Unbuilt]
public class BloodTaskBattleView : BattleNodeView<BloodTaskBattleView>
{
    /// <summary>The battle is decided.</summary>
    public bool IsOver;
}
