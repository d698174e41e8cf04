namespace Realm.Game.Modules.Wars;

/// <summary>The ways into wars between players and between servers.</summary>
public sealed class WarJumps : Jumps
{
    [Jump(Function.KingWar)]
    void KingWar() => KingWarView.Instance.OpenViewByType(KingWarEnum.war);

    [Jump(Function.WorldServer, Function.WorldServerPage2, Function.WorldServerPage3, Function.WorldServerPage4)]
    void WorldServer() => WorldServerBossView.Instance.OpenView(Id);
}
