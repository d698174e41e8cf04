namespace Realm.Game.Hud;

[Unbuilt]
public class FuncRecommendModel : BaseMode<FuncRecommendModel>
{
    public void UpdateHeroLv() { }
    public void OnHeroLoginSucc() { }

    public const int UPDATE_GUILD_OPEN = 0;
    /// <summary>The player could join a guild and has not been told yet.</summary>
    public bool GuildOpenState { get; set; }
    public void SetGuildRecommendShow() => GuildOpenState = false;
}
