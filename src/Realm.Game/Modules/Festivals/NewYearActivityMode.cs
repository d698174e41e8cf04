namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class NewYearActivityMode : BaseMode<NewYearActivityMode>, IFestivalMode
{
    public const int UPDATE_Monster_Event = 290, UPDATE_Monster_SelectRest = 291;
    public bool IsOutTime() => true;
    public bool IsOutTime(uint pId) => true;
    public bool ShowTip(uint pId) => false;

    /// <summary>Which parts of the great events run. If one of the races does, the client asks for them.</summary>
    public void Update_29_118(List<PActState> states)
    {
        var races = states.FindAll(static part => part.actId is >= 490 and <= 495 or 502 or 503);
        if (races.Count > 0) ActivityMode.Instance.HaveOpenRankActivity = races.Exists(static race => race.state == 1);
    }
}
