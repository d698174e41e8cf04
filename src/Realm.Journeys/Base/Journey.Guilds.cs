namespace Realm.Journeys;

public abstract partial class Journey
{
    /// <summary>Joins the guild that takes everybody, and is in its hall.</summary>
    protected UIHand JoinGuild()
    {
        var finder = Open<GuildJoinView>("btn_zongpai");
        finder.Row("The Open Hearth").Tap();
        finder["btn_apply"].Tap();
        return Opened<GuildView>();
    }
}
