namespace Realm.Game.Modules.Marriage;

// The wedding that is held now, the player's own or a friend's.
public sealed partial class MarryMode
{
    public const byte WeddingState_Ready = 1, WeddingState_Start = 2, WeddingState_Starting = 3, WeddingState_End = 4;

    const int WeddingButton = 115;
    const string FirstPartner = "A", SecondPartner = "B";
    static readonly string[] fireworks = ["20076", "20077", "20078"];

    /// <summary>By the kind of wedding, the tiles where the two stand: before the altar of the chapel, at the end of the garden, and in the middle of the ballroom.</summary>
    public readonly int[,] playerAPoint = { { 69, 15 }, { 159, 10 }, { 100, 9 } }, playerBPoint = { { 79, 15 }, { 159, 7 }, { 100, 7 } };
    /// <summary>The guests' places, in the order in which they are taken.</summary>
    public readonly int[,,] playerPoint =
    {
        {
            { 61, 9 }, { 59, 9 }, { 57, 9 }, { 61, 7 }, { 59, 7 }, { 57, 7 }, { 55, 9 }, { 55, 7 }, { 53, 9 }, { 53, 7 }, { 51, 9 }, { 51, 7 },
            { 49, 9 }, { 49, 7 }, { 47, 9 }, { 47, 7 }, { 45, 9 }, { 45, 7 }, { 43, 9 }, { 43, 7 }, { 41, 7 },
        },
        {
            { 61, 9 }, { 59, 9 }, { 57, 9 }, { 61, 7 }, { 59, 7 }, { 57, 7 }, { 55, 9 }, { 55, 7 }, { 53, 9 }, { 53, 7 }, { 51, 9 }, { 51, 7 },
            { 49, 9 }, { 49, 7 }, { 47, 9 }, { 47, 7 }, { 45, 9 }, { 45, 7 }, { 43, 9 }, { 43, 7 }, { 41, 7 },
        },
        {
            { 118, 10 }, { 118, 6 }, { 120, 10 }, { 120, 6 }, { 122, 10 }, { 122, 6 }, { 124, 10 }, { 124, 6 }, { 126, 10 }, { 126, 6 }, { 128, 10 },
            { 128, 6 }, { 130, 10 }, { 130, 6 }, { 132, 10 }, { 132, 6 }, { 134, 10 }, { 134, 6 }, { 136, 10 }, { 136, 6 }, { 138, 6 },
        },
    };

    /// <summary>The last news of a wedding.</summary>
    public MarryUpWeddingStateMsg_152_10 MarryWeddingStateMsg { get; set; } = new();
    public ulong MarryIdA { get; set; }
    public ulong MarryIdB { get; set; }
    /// <summary>By their kinds; empty until the player is at a wedding.</summary>
    public List<PFireworksInfo> fireInfo = [];
    public uint hot;
    /// <summary>What this wedding has brought the player.</summary>
    public uint gold { get; private set; }
    /// <summary>Balloons caught at this wedding.</summary>
    public byte bubbleNum;
    /// <summary>The story of the ceremony is playing.</summary>
    public bool onMarryStory;

    public bool IsBridalPair => MeVo.instance.Id is not 0 and var me && (me == MarryIdA || me == MarryIdB);

    public void MarryWeddingState(MarryUpWeddingStateMsg_152_10 msg)
    {
        MarryWeddingStateMsg = msg;
        (MarryIdA, MarryIdB) = (msg.aId, msg.bId);
        ExperienceMode.Instance.UpdateActBtn(WeddingButton, msg.state is WeddingState_Ready or WeddingState_Start or WeddingState_Starting);
        if (msg.state is WeddingState_Start or WeddingState_Starting && !MapParser.Instance.IsMarryMap)
        {
            if (IsBridalPair)
            {
                string partner = MeVo.instance.Id == msg.aId ? msg.bName : msg.aName;
                ConfirmMgr.Instance.ShowSelectOneAlert(Word("MarryMode_100", $"[00aeee]{ChatText.Name(partner)}[-]"), ConfirmCommands.SELECT_ONE, GoToWedding,
                    Word("MarryMode_200"), null, Word("MarryMode_300"))
                    .While(() => MarryWeddingStateMsg.state is WeddingState_Start or WeddingState_Starting && !MapParser.Instance.IsMarryMap);
            }
            else if (msg.haveInvited) MarryInviteView.Instance.OpenView();
        }
        else if (MarryInviteView.Instance.IsOpened) MarryInviteView.Instance.CloseView();
        DataUpdate(UPDATE_MARRY_STATE);
    }

    public void GoToWedding()
    {
        if (MarryWeddingStateMsg.mapId != 0) MapMode.Instance.changeScene(MarryWeddingStateMsg.mapId, isBornPlace: false);
    }

    // ---- the feast

    public void UpdateGold(uint gold)
    {
        this.gold = gold;
        DataUpdateWithParam(UPDATE_GOLD, gold);
    }

    public void UpdateFireInfo(MarryUpFireworksInfoMsg_152_16 msg)
    {
        fireInfo = msg.list;
        DataUpdate(UPDATE_FIRE);
    }

    public void UpdateFireTimes(MarryUpUseFireworksMsg_152_14 msg)
    {
        if (fireInfo.ElementAtOrDefault(msg.type - 1) is { } kind) kind.useTimes = msg.count;
        DataUpdate(UPDATE_FIRE);
    }

    public void UseFireworks(MarryUpFireworksEffectMsg_152_15 msg)
    {
        if (fireworks.ElementAtOrDefault(msg.type - 1) is { } effect)
            EffectMgr.Instance.CreateMainEffect(effect, new(msg.x * TileConstant.TILE_SIZE, 0, msg.y * TileConstant.TILE_SIZE));
    }

    public void UpdateHot(MarryUpHotUpdateMsg_152_17 msg)
    {
        hot = msg.hot;
        DataUpdate(UPDATE_HOT);
    }

    /// <summary>A balloon is gone. What others catch comes without a count; no balloon and no count begin anew.</summary>
    public void UpdateBabble(MarryUpBubbleCatchMsg_152_19 msg)
    {
        if (msg.bubbleNum != 0 || msg.bubbleId == 0) bubbleNum = msg.bubbleNum;
        DataUpdateWithParam(UPDATE_BUBBLE, bubbleNum);
        foreach (var balloon in AppMap.Instance.balloonList.FindAll(one => one.balloonID == msg.bubbleId)) balloon.Dispose();
    }

    // ---- the ceremony

    public void MarryStart()
    {
        onMarryStory = true;
        SetAllPlayer(false);
        StoryMode.Instance.SetSpecialRole(FirstPartner, MarryIdA);
        StoryMode.Instance.SetSpecialRole(SecondPartner, MarryIdB);
        ViewManager.CloseAllView(false, null, false);
        if (ChatView.Instance.IsOpened) ChatView.Instance.CloseView();
        // A kind without a story is over at once.
        if (!StoryControl.Instance.MarryStart(EndStory)) EndStory();
    }

    void EndStory()
    {
        onMarryStory = false;
        MainView.Instance.OpenView();
    }

    /// <summary>Everybody takes their place. Who finds none stays where they are.</summary>
    public void SetAllPlayer(bool bVisible)
    {
        int kind = MarryWeddingStateMsg.orderType - 1, guests = 0;
        if (kind < 0 || kind >= playerPoint.GetLength(0)) return;
        foreach (var player in AppMap.Instance.playerList)
        {
            if (player == null) continue;
            player.StopMove();
            if (player.ID == MarryIdA) Place(player, playerAPoint[kind, 0], playerAPoint[kind, 1]);
            else if (player.ID == MarryIdB) Place(player, playerBPoint[kind, 0], playerBPoint[kind, 1]);
            else if (guests < playerPoint.GetLength(1)) Place(player, playerPoint[kind, guests, 0], playerPoint[kind, guests++, 1]);
        }
    }

    static void Place(RoleDisplay player, int x, int y) => player.SetPos(TileConstant.ToPiexls(x), TileConstant.ToPiexls(y));
}
