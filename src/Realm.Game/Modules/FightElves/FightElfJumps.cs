namespace Realm.Game.Modules.FightElves;

/// <summary>The ways into fight elves.</summary>
public sealed class FightElfJumps : Jumps
{
    [Jump(Function.FightElves), Unbuilt]
    void FightElves() => NotYet();

    [Jump(Function.FightElfStrengthen, Function.FightElfStrengthenEntry2, Function.FightElfStone, Function.FightElfCombine,
        Function.FightElfExchange), Unbuilt]
    void Page() => NotYet();
}
