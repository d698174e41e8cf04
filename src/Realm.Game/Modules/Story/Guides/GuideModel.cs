namespace Realm.Game.Modules.Story.Guides;

/// <summary>What the rest of the game must know of the tutorial.</summary>
public sealed class GuideModel : BaseMode<GuideModel>
{
    public const int ShowGuideStatuUpdate = 1;
    /// <summary>Pointers that teach a control: steering right, steering up, steering at all, and the attack.</summary>
    public const int GUIDE_AHEAD_JUMP1 = 100001, GUIDE_AHEAD_JUMP2 = 100002, GUIDE_CLIMB = 100101, GUIDE_MOVE = 100201,
        GUIDE_ATTACK = 100301;
    const float MainIconSeconds = 1;
    const int FirstLevelPastGuide = 4;

    int timerId;

    public bool FlyingGuideButton;
    /// <summary>A step looks for its button: windows open without growing.</summary>
    public bool IsInButtonGuide;
    public uint RealWeaponId, RealFashionId, RealWingId;
    public bool IsGuideShowing { get; set; }

    /// <summary>A step has just shown or hidden the main screen's icons. Whatever is assigned, it is true for a second.</summary>
    public bool IsInGuideMainIcon
    {
        get => timerId != 0;
        set
        {
            Platform.Timers.Cancel(timerId);
            timerId = Platform.Timers.After(MainIconSeconds, () => timerId = 0, Main.Session);
        }
    }

    /// <summary>A pointer is shown, and whatever goes by itself waits.</summary>
    public bool IsShowGuide
    {
        get;
        set
        {
            field = value;
            DataUpdate(ShowGuideStatuUpdate);
        }
    }

    /// <summary>The kind of pointer that is shown; 0 is none, or the plain one.</summary>
    public int CurGuideId
    {
        get;
        set
        {
            field = value;
            MainView.Instance.CanOperate = !MapMode.InStory || StoryMode.StoryCanOperate || IsSpecialGuide;
        }
    }

    /// <summary>The player may steer even within a story.</summary>
    public bool IsSpecialGuide => CurGuideId is GUIDE_AHEAD_JUMP1 or GUIDE_AHEAD_JUMP2;
    public bool TeachesSteering => IsSpecialGuide || CurGuideId is GUIDE_CLIMB or GUIDE_MOVE;

    public bool IsFirstGuideMap(uint mapId) => mapId == MapTypeConst.FirstFightMap && MeVo.instance.Level < FirstLevelPastGuide;

    /// <summary>For scripts.</summary>
    public void SetObjectActive(bool value) { }
}
