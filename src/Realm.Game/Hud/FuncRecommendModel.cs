namespace Realm.Game.Hud;

/// <summary>Whether the guild is still to be recommended: once, and only to who sees it open during play.</summary>
public sealed class FuncRecommendModel : BaseMode<FuncRecommendModel>
{
    public const int UPDATE_GUILD_OPEN = 0;
    const int GuildFunction = 7;

    bool guildOpenState, guildOpenShow;

    /// <summary>The player could join a guild and has not been told yet.</summary>
    public bool GuildOpenState => guildOpenState && !guildOpenShow && MeVo.instance.guildId == 0;

    static bool GuildIsOpen => OpenLevelLimitManager.CheckOpenState(GuildFunction);

    public void OnHeroLoginSucc()
    {
        guildOpenState = GuildIsOpen;
        guildOpenShow |= guildOpenState;
    }

    public void UpdateHeroLv()
    {
        if (guildOpenState || !GuildIsOpen) return;
        guildOpenState = true;
        DataUpdate(UPDATE_GUILD_OPEN);
    }

    public void SetGuildRecommendShow() => guildOpenShow = true;

    public override void Clear()
    {
        base.Clear();
        guildOpenState = guildOpenShow = false;
    }
}
