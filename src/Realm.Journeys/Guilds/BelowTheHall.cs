using Realm.Game.Combat.Result;

namespace Realm.Journeys.Guilds;

/// <summary>A member explores the way below the guild's hall, sees it drawn, and goes down alone. The second floor waits, also after a new sign-in.</summary>
public sealed class BelowTheHall : GuildJourney
{
    const uint FirstFloor = 50001;

    protected override void Play()
    {
        Begin(level: 32);
        var hall = JoinGuild();
        hall.Button("Activities").Tap();
        Until(() => Guild.SAreaRemainTimes() == 3);
        hall.Row("The guild's floors")["btn_open"].Tap();
        var tips = Opened<GuildSecretAreaTipsView>();
        Picture("somebody has walled up a door");
        tips.Button("Explore the way").Tap();
        Wait(1.5f);
        Picture("the way is drawn");
        var entry = Opened<GuildSecretAreaView>();
        Wait(1);
        Picture("the guardian of the first floor");
        entry.Button("Go down").Tap();
        Asked("or go alone").Cancel();
        Arrive(FirstFloor);
        Fight(() => SuccessView_general.Instance.IsOpened);
        Wait(1.5);
        Picture("the floor is cleared");
        Until(() => !MapParser.Instance.Is2_42 && !MapMode.Instance.IsChangingScene, "outside again");
        Expect(() => Guild.SAreaRemainTimes(), 2u);
        SignInAnew();
        Expect(() => Guild.SAreaRemainTimes(), 2u);
    }
}
