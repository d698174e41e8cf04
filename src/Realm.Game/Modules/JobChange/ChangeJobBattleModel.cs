namespace Realm.Game.Modules.JobChange;

/// <summary>How the trial map of the first change ended, and whether the player lets bosses be called.</summary>
public sealed class ChangeJobBattleModel : BaseMode<ChangeJobBattleModel>
{
    public const int ResultSuccess = 1, ResultFail = 2;

    /// <summary>The choice in the dialog that calls a boss.</summary>
    public bool isAutoCallBoss;

    public void UpdateSuccInfo() => DataUpdate(ResultSuccess);
    public void UpdateFailInfo() => DataUpdate(ResultFail);
}
