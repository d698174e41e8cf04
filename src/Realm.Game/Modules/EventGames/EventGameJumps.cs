namespace Realm.Game.Modules.EventGames;

/// <summary>The ways into the battle pass and the games of events.</summary>
public sealed class EventGameJumps : Jumps
{
    [Jump(Function.BattlePass), Unbuilt]
    void BattlePass() => NotYet();

    [Jump(Function.TeilTreasure), Unbuilt]
    void Treasure() => NotYet();

    [Jump(Function.VoidInvasion), Unbuilt]
    void VoidInvasion() => NotYet();

    [Jump(Function.VoidInvasionEntry), Unbuilt]
    void VoidInvasionEntry()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.RedPackets)]
    void RedPackets() => RedPacketView.Instance.OpenView();

    [Jump(Function.WorldRedPackets)]
    void WorldRedPackets() => RedPacketsOf(RedPacketType.World);

    [Jump(Function.GuildRedPackets, Function.GuildRedPacketEvent)]
    void GuildRedPackets() => RedPacketsOf(RedPacketType.Family);

    void RedPacketsOf(RedPacketType type)
    {
        if (Gate(Id)) RedPacketView.Instance.OpenView(type);
    }

    [Jump(Function.TavernPage1, Function.TavernPage2, Function.TavernPage3, Function.TavernPage4)]
    void Tavern() => TeilTavernView.Instance.OpenView(Id);

    [Jump(Function.DigTreasure, Function.DigRareTreasure), Unbuilt]
    void Dig() => NotYet();
}
