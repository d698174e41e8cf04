/*
 * Sends jump functions to FightElfView: each handler picks a page and hands it to Open, which
 * opens the window only if Gate accepts the current Id.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>The ways into fight elves.</summary>
public sealed class FightElfJumps : Jumps
{
    [Jump(Function.FightElves)]
    void FightElves() => Open(FightElfView.OpenType.None);

    /// <summary>
    /// Both strengthen functions fall to the default arm.
    /// </summary>
    [Jump(Function.FightElfStrengthen, Function.FightElfStrengthenEntry2, Function.FightElfStone, Function.FightElfCombine,
        Function.FightElfExchange)]
    void Page() => Open(Id switch
    {
        Function.FightElfStone => FightElfView.OpenType.Stone,
        Function.FightElfCombine => FightElfView.OpenType.Combine,
        Function.FightElfExchange => FightElfView.OpenType.Exchange,
        _ => FightElfView.OpenType.Strengthen,
    });

    void Open(FightElfView.OpenType page)
    {
        if (Gate(Id)) FightElfView.Instance.OpenTheView(page);
    }
}
