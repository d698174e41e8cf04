/*
 * Fights one round of the experience dungeon, pays for its second reward and signs in anew to see
 * that nothing has changed. Experience is noted twice, before the second reward and after it: the
 * first pair proves the gain, the second proves that it is kept.
 */
using Realm.Game.Combat.Visual;

namespace Realm.Journeys.Dungeons;

/// <summary>Kills, streak and grade rise in the experience dungeon. Its reward is paid for once more, and all of it is kept.</summary>
public sealed class Train : DungeonJourney
{
    protected override void Play()
    {
        Begin(level: 23);
        Give(SparringPass, 2);
        Give(900001, 100);
        var diamonds = Me.diamond;
        EnterTraining();

        var panel = Opened<ExpCopyBattleView>();
        // The fight goes on until the sprite of the lowest grade is replaced; the name is spelt as
        // the check needs it.
        Fight(() => panel.Node("container/container/level").Get<UISprite>()!.spriteName != "degnji_0");
        Require(panel.Shows("actGo") && int.Parse(panel.Text("actGo/actNum")) > 1);
        Picture("the first grade, on a streak");
        Fight(() => panel.Shows("success"));
        Require(!LevelUpEffect.Instance.IsOpened);
        Wait(1);
        See("New record", panel);
        Picture("the bell has rung");

        var before = (Me.Level, Me.exp);
        panel.Button("Collect again").Tap();
        Until(() => Me.mapId == Maps.Town, "the second reward leads out", 20);
        Arrive(Maps.Town);
        // Experience may fall when a level is gained, so a rise of either is enough.
        Require(Me.Level > before.Level || Me.exp > before.exp);
        var after = (Me.Level, Me.exp);

        SignInAnew();
        Require((Me.Level, Me.exp) == after && Me.diamond == diamonds - 30 && Owned(SparringPass) == 1);
        var window = OpenTraining();
        Expect(() => window.Text("enter_num/num"), "1/2");
        Picture("the attempt stays used");
    }
}
