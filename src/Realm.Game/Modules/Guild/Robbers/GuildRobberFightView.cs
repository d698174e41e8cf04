/*
 * Writes one label about the raid, anew on opening and when GuildMode reports a change in the
 * robbers fought or the rewards left. On the guild's map it tells the number in fight and the time
 * left, on the robbers' map the rewards left beside the raid's num_reward; elsewhere the label
 * keeps its text.
 */
namespace Realm.Game.Modules.Guild.Robbers;

/// <summary>How the raid stands, where the quests are otherwise.</summary>
public sealed class GuildRobberFightView : BaseView<GuildRobberFightView>
{
    const string Green = "63eb63";
    const uint Raid = 1;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IgnoresKeys => true;

    [Child("lab_target")] UILabel lab_target;

    public override void RegisterUpdateHandler() => Listen(GuildMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => SetDefault();

    public override void DataUpdated(object sender, int code)
    {
        if (code is GuildMode.UPDATE_GUILD_ROBBERREMAINAWARDTIMES or GuildMode.UPDATE_GUILD_ROBBERNUM) SetDefault();
    }

    public void SetDefault()
    {
        var guild = GuildMode.Instance;
        if (MapParser.Instance.IsGuildMap)
            lab_target.text = Lines(Word("GuildRobberFightView_200", Green, guild.RobberNumInFighting, Green, ExperienceMode.Instance.GetActivityRemainTime(ActivityId.GuildRobbers, false)));
        else if (MapParser.Instance.IsGuildRobber)
            lab_target.text = Lines(Word("GuildRobberFightView_300")
                + Word("GuildRobberFightView_400", guild.RobberRemainAwardTimes, BaseDataMgr.instance.GetGuideRobberVoList(Raid)?.num_reward ?? 0));
    }

    /// <summary>
    /// The words hold a line break as a backslash and an n, which the label gets as a real one.
    /// </summary>
    static string Lines(string text) => text.Replace("\\n", "\n");
}
