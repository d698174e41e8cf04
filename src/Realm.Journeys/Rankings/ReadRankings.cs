using Realm.Game.Modules.Rankings;

namespace Realm.Journeys.Rankings;

/// <summary>Through the rankings by kind and job, to the strongest, whom one honours once a day, and to a friend's card.</summary>
public sealed class ReadRankings : Journey
{
    protected override void Play()
    {
        Begin(level: 31);
        var bert = Join("Bert");
        var window = Open<RankView>("btn_paihang");
        See("Your place", window);
        Picture("by level");
        window.Button("Power").Tap();
        See("Thessaly", window);
        Picture("the strongest");
        var gold = Me.gold;
        window.Button("Honour the strongest").Tap();
        Toast("You bow");
        Until(() => Me.gold > gold, "honour is paid");
        See("Once a day", window);

        window.Button("Wings").Tap();
        window.Button("Ranger").Tap();
        See("Saffron", window);
        See("Grade", window);
        Picture("the wings of rangers");
        window.Button("Guilds").Tap();
        See("Nobody has made a name", window);
        window.Button("Level").Tap();
        var other = window.Row("Bert");
        other["sp_icon"].Tap();
        See("Bert", Opened<OtherInfoSelectView>());
        Picture("another player's card");
        Close<OtherInfoSelectView>();
        Close<RankView>();
        bert.Leave();

        SignInAnew();
        window = Open<RankView>("btn_paihang");
        window.Button("Power").Tap();
        See("Once a day", window);
    }
}
