namespace Realm.Game.Modules.Settings;

/// <summary>Server traffic of the settings and of the lines of a map.</summary>
public sealed class SystemSettingControl : BaseControl<SystemSettingControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_11_1, Fun_11_1);
        AppNet.main.addCMD(CMD.CMD_11_2, Fun_11_2);
        AppNet.main.addCMD(CMD.CMD_11_3, Fun_11_3);
        AppNet.main.addCMD(CMD.CMD_4_32, Fun_4_32);
        AppNet.main.addCMD(CMD.CMD_4_33, Fun_4_33);
    }

    /// <summary>For scripts to fill: the number reaches the server with the other settings.</summary>
    public void SetMaxPlayerNum(uint maxNum) { }

    public void SyncStoryState(byte sn) => Send(Module_3.write_3_58(sn));

    void Fun_11_1(INetData data)
    {
        var reply = data.Read<SettingGetAllMsg_11_1>();
        SystemSettingMode.Instance.OnSettingAll(reply.key, reply.val);
    }

    void Fun_11_2(INetData data) => data.Read<SettingSetOneSettingMsg_11_2>();

    void Fun_11_3(INetData data)
    {
        var notice = data.Read<SettingProtoForbidMsg_11_3>();
        MessageManager.Show(LanguageManager.GetWord("SystemSettingControl.ForbidMessage", [$"{notice.section}", $"{notice.method}"]));
    }

    void Fun_4_32(INetData data)
    {
        var (reply, settings) = (data.Read<MapInstanceInfoMsg_4_32>(), SystemSettingMode.Instance);
        // The settings sort their list; the window reads it by position and needs it as it came.
        (settings.My_instance, settings.MyMap_instance) = (reply.myInstance, [.. reply.instanceList]);
        MapMode.Instance.UpdateLine(reply.myInstance);
        if (settings.m_type != SystemSettingMode.ChooseLine) return;
        if (reply.instanceList.Count < 2) MessageManager.Show(Word("SystemSettingControl_300"));
        else ChangeLineView.Instance.InitOpenView(reply.instanceList);
    }

    void Fun_4_33(INetData data)
    {
        var (reply, settings) = (data.Read<MapSwitchInstanceMsg_4_33>(), SystemSettingMode.Instance);
        if (!Accepted(reply.code)) return;
        settings.My_instance = reply.instance;
        ViewManager.CloseAllView();
        MessageManager.Show(Word("SystemSettingControl_100") + settings.getListNum(reply.instance) + Word("SystemSettingControl_200"));
    }
}
