/*
 * Takes one card from locked to level 2, adds a set, and signs in again to see that level and
 * essence were kept. The numbers hang together: of five cards one is activated and four are
 * dissolved for 40 essence, and raising the card leaves 20.
 */
namespace Realm.Journeys.MonsterAtlas;

/// <summary>A new card joins the bestiary, spare ones are dissolved, their essence raises it, and with two others it is a set.</summary>
public sealed class CollectCards : Journey
{
    const uint SlimeCard = 159101, Slime = 101;

    /// <summary>
    /// Without a record this is null, and a poll such as Card?.lvl == 1 stays false instead of
    /// throwing.
    /// </summary>
    static PHandbook? Card => MonsterAtlasMode.Instance.RecordOf(Slime);

    protected override void Play()
    {
        Begin(level: 33);
        Give(SlimeCard, 5);
        var atlas = OpenDoor<MonsterAtlasView>("btn_monsterAtlas");
        Require(atlas.Shows("Info/toggle/grid/0/hhhd"));
        atlas.Tap("Info/Items/Grid/0");
        Picture("the card is not active yet");
        atlas["ItemTips"].Button("Activate").Tap();
        Until(() => Card?.lvl == 1, "the card is active");
        Press(Key.Escape);

        atlas.Button("Spare cards").Tap();
        atlas.Tap("RemoveTips/Items/Grid/0/head");
        Picture("four are chosen");
        atlas.Tap("RemoveTips/btn_remove");
        Until(() => MonsterAtlasMode.Instance.essence == 40, "there is essence");
        See("You have no spare cards", atlas);
        Press(Key.Escape);

        atlas.Tap("Info/Items/Grid/0");
        atlas["ItemTips"].Button("Raise").Tap();
        Until(() => Card?.lvl == 2, "the card has risen");
        Picture("a second star");
        Press(Key.Escape);

        // The two other cards of the set come by command.
        Order("card 102 3");
        Order("card 103 2");
        atlas.Tap("Info/btn_suit");
        // The grid counts from zero, so 1 is the second step.
        Until(() => atlas.Shows("SuitTips/Items/Grid/1/on"), "the second step of the set holds");
        Picture("the set");

        SignInAnew();
        Until(() => Card?.lvl == 2 && MonsterAtlasMode.Instance.essence == 20);
    }
}
