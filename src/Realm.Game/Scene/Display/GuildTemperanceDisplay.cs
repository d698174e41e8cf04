namespace Realm.Game.Scene.Display;

/// <summary>The figure of the guild's grounds, in the likeness of whoever looks at it.</summary>
public class GuildTemperanceDisplay : RoleDisplay
{
    const ulong FigureId = 99999999;

    public static PlayerVo GetPlayerVo(ushort level) => new()
    {
        Type = DisplayType.GuildTemperance, job = MeVo.instance.job, sex = MeVo.instance.sex,
        Id = FigureId, Name = Word("GuildTemperanceDisplay_100"), Level = level,
    };

    public void AddScript(SceneObject? go) => PlayerMgr.InitPlayerHud(this);
}
