namespace Realm.Game.Modules.Marriage.Flowers;

/// <summary>Server traffic of flowers and eggs, and the order in which their showers and notes come.</summary>
public sealed class FlowerControl : BaseControl<FlowerControl>
{
    const int MostEggs = 25, EggReach = 10;
    const float BetweenEggs = 0.2f, EggStep = 0.1f, LooksAgain = 1;

    /// <summary>The kind of the last gift: how its success is told depends on it.</summary>
    public byte type;
    /// <summary>How many eggs the last message throws.</summary>
    public uint eggCount;
    bool waitsToRead;
    /// <summary>A note was asked for and has not come.</summary>
    bool isFetchingNote;
    /// <summary>The window was there when it asked last: it wants to be told more, not to be opened.</summary>
    bool wasOpen;

    static FlowerMode Mode => FlowerMode.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_52_1, Fun_52_1);
        AppNet.main.addCMD(CMD.CMD_52_2, Fun_52_2);
        AppNet.main.addCMD(CMD.CMD_52_3, Fun_52_3);
        AppNet.main.addCMD(CMD.CMD_52_4, Fun_52_4);
        AppNet.main.addCMD(CMD.CMD_52_5, Fun_52_5);
        AppNet.main.addCMD(CMD.CMD_52_6, Fun_52_6);
        AppNet.main.addCMD(CMD.CMD_52_7, Fun_52_7);
        AppNet.main.addCMD(CMD.CMD_52_8, Fun_52_8);
        AppNet.main.addCMD(CMD.CMD_52_9, Fun_52_9);
        AppNet.main.addCMD(CMD.CMD_52_10, Fun_52_10);
        AppNet.main.addCMD(CMD.CMD_52_11, Fun_52_11);
        AppNet.main.addCMD(CMD.CMD_52_13, Fun_52_13);
        AppNet.main.addCMD(CMD.CMD_52_14, Fun_52_14);
    }

    /// <param name="useGoods">Takes them from the bag; otherwise they are bought.</param>
    public void request3(ulong roleId, bool useGoods, byte type, uint num, string words)
    {
        if (Ask(Module_52.write_52_3(roleId, useGoods, type, num, words))) this.type = type;
    }

    public void request4(ulong roleId)
    {
        // The window waits for it; once it is there, it only follows.
        wasOpen = FlowerView.Instance.IsOpened;
        if (wasOpen) Send(Module_52.write_52_4(roleId));
        else Fetch(Module_52.write_52_4(roleId));
    }

    /// <summary>Reads a note that came with flowers, or, by the kind of eggs, with those.</summary>
    public void request6(byte type)
    {
        isFetchingNote = true;
        Send(Module_52.write_52_6(type));
    }

    public void request7() => Send(Module_52.write_52_7());
    public void request8() => Send(Module_52.write_52_8());
    public void request10(uint effectId, uint goodsId) => Send(Module_52.write_52_10(effectId, goodsId));

    public void request11(byte type, byte page)
    {
        // Who drags on reads on meanwhile.
        if (page == 1) Fetch(Module_52.write_52_11(type, page));
        else Send(Module_52.write_52_11(type, page));
    }

    public void Fun_52_1(INetData data) => Mode.UpdateMyFlower(data.Read<FlowerRecvCountMsg_52_1>().count);
    public void Fun_52_2(INetData data) => Mode.UpdateMyCharm(data.Read<FlowerCharmMsg_52_2>().charm);

    public void Fun_52_3(INetData data)
    {
        if (!Accepted(data.Read<FlowerPresentMsg_52_3>().code)) return;
        MessageManager.Show(Word(type == (byte)FlowerType.eggs ? "FlowerControl_200" : "FlowerControl_100"));
        Mode.FlowerPresentSuccsed();
        if (FlowerView.Instance.gameObject != null) request4(FlowerView.Instance.roleId);
        request8();
    }

    public void Fun_52_4(INetData data)
    {
        var target = data.Read<FlowerRoleFlowerInfoMsg_52_4>();
        if (!Accepted(target.code)) return;
        Mode.UpdateTargetFlowerInfo(target);
        if (FlowerView.Instance.roleId == 0) FlowerView.Instance.roleId = target.roleId;
        // One that was closed meanwhile does not come back.
        if (!wasOpen && FlowerView.Instance.gameObject is not { Active: true }) FlowerView.Instance.OpenView();
        wasOpen = false;
    }

    public void Fun_52_5(INetData data)
    {
        Mode.UpdateUnReadFlowerMsgCount(data.Read<FlowerRecvMsgNumMsg_52_5>());
        ReadNext();
    }

    public void Fun_52_6(INetData data)
    {
        isFetchingNote = false;
        var note = data.Read<FlowerReadMsg_52_6>();
        if (!Accepted(note.code)) return;
        Mode.UpdateReceiveFlowerInfo(note);
        FlowerAlertView.Instance.OpenView();
    }

    public void Fun_52_7(INetData data) => Mode.UpdateSelfHistory(data.Read<FlowerSelfHistoryMsg_52_7>());
    public void Fun_52_8(INetData data) => Mode.UpdateGlobalHistory(data.Read<FlowerGlobalHistoryMsg_52_8>());

    public void Fun_52_9(INetData data)
    {
        var effect = data.Read<FlowerEffectMsg_52_9>();
        if (BaseDataMgr.instance.GetMapVo(MeVo.instance.mapId) == null) return;
        Mode.UpdateFlowerEffectData(effect);
        CheckPlayFlowerDrop(checkViewOpen: true);
    }

    /// <summary>A refusal says nothing: what was caught has been told already.</summary>
    public void Fun_52_10(INetData data)
    {
        if (data.Read<FlowerCatchFlowerMsg_52_10>().code == 0) Mode.CatchFlowerSuccsed();
    }

    public void Fun_52_11(INetData data) => Mode.GetFlowerLogList(data.Read<FlowerFlowerLogMsg_52_11>());
    public void Fun_52_13(INetData data) => Mode.isShowLogRed = data.Read<FlowerRecvLogUnreadMsg_52_13>().state != 0;

    public void Fun_52_14(INetData data)
    {
        eggCount = Math.Min(data.Read<FlowerRecvEggMsg_52_14>().num, MostEggs);
        for (int i = 1; i <= eggCount; i++) Main.Session.After(BetweenEggs * i, CreateEffect);
    }

    // ---- showers

    /// <summary>Starts the oldest shower that waits. They come one after the other: each begins the next when it ends.</summary>
    public void CheckPlayFlowerDrop(bool checkViewOpen)
    {
        if (Mode.FlowerEffectList.Count == 0 || MapMode.Instance.IsChangingScene || checkViewOpen && FlowerDropView.Instance.IsOpened) return;
        var next = Mode.FlowerEffectList[0];
        Mode.FlowerEffectList.RemoveAt(0);
        FlowerDropView.Instance.OpenView(next);
    }

    /// <summary>The line was cut: nothing of this falls any more.</summary>
    public void OnReConnect()
    {
        // First, or the window would begin the next one as it closes.
        Mode.FlowerEffectList.Clear();
        isFetchingNote = false;
        if (FlowerDropView.Instance.IsOpened) FlowerDropView.Instance.CloseView();
    }

    /// <summary>An egg hits the screen somewhere.</summary>
    public void CreateEffect()
    {
        float half = UIRoot.Height / 2;
        var place = new Vector3(Platform.Random.Next(-EggReach, EggReach), Platform.Random.Next(-EggReach, EggReach), 0) * EggStep * half;
        EffectMgr.Instance.CreateUIEffect(EffectId.EGG_EFFECT, place);
    }

    // ---- notes

    /// <summary>Shows the notes that were not read, one by one, when the player has eyes for them.</summary>
    public void ReadNext()
    {
        if (waitsToRead || isFetchingNote || !Mode.ShowMainViewTips && !Mode.ShowMainViewEggTips) return;
        if (HasEyes) FlowerAlertView.Instance.OpenView(true, (byte)(Mode.ShowMainViewTips ? FlowerType.one : FlowerType.eggs));
        else
        {
            waitsToRead = true;
            Main.Session.After(LooksAgain, () =>
            {
                waitsToRead = false;
                ReadNext();
            });
        }
    }

    /// <summary>Not in a dungeon or a battle, and not while another window is open. A note that is still loading would be overwritten by the next.</summary>
    static bool HasEyes => !FlowerAlertView.Instance.IsOpened && AppMap.Instance.me != null && !MapMode.Instance.IsChangingScene
        && (MapParser.Instance.IsCityMap || MapParser.Instance.IsWildBoss) && Unasked.MayShow(Kind.Window);
}
