namespace Realm.Game.Modules.Marriage;

/// <summary>A proposal: one of the two makes it, the other answers, and then both write what they promise.</summary>
public sealed class MarryPrayView : BaseView<MarryPrayView>
{
    const byte Proposal = 1;
    /// <summary>What is taken for granted of somebody who has left the team.</summary>
    const byte Knight = 1, Man = 1, Woman = 2;

    public override string url => "UI/Marry/MarryPrayView.assetbundle";
    public override Kind Kind => Kind.Call;
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("marry")]          SceneObject go_marry;
    [Child("marry/head")]     UISprite icon;
    [Child("marry/tips")]     UILabel lab_tips;
    [Child("barrage")]        SceneObject go_barrage;
    [Child("barrage/title")]  UILabel lab_title;
    [Child("barrage/input")]  UIInput input;
    [Child("btn_send")]       Button btn_send;
    [Child("btnclose")]       Button btnclose;

    /// <summary>The player proposes.</summary>
    bool isSend;
    /// <summary>It has been said yes, and the player writes an oath.</summary>
    bool isbarrage;

    static PTeamMember? Partner => TeamMode.Instance.Members.ElementAtOrDefault(1);

    /// <summary>Whoever has asked: the team of the two may have broken up meanwhile. Unless that was told, it is the one who leads.</summary>
    static MarryUpPushRequestMsg_152_8? Suitor => MarryMode.Instance.Suitor ?? (TeamMode.Instance.Members.FirstOrDefault() is not { } leader ? null
        : new() { roleId = leader.id, name = leader.name, turnLvl = leader.turnLvl, customIcon = leader.customIcon });

    public void OpenTheView(bool isSend, bool isbarrage)
    {
        (this.isSend, this.isbarrage) = (isSend, isbarrage);
        // The answer may come while the question still stands there.
        if (IsOpened) CloseView();
        OpenView();
    }

    public override void Init() => (btn_send.onClick, btnclose.onClick) = (OnSend, OnClose);

    public override void HandleAfterOpenView()
    {
        go_barrage.Active = isbarrage;
        go_marry.Active = !isbarrage;
        btn_send.text = Word(isbarrage ? "MarryPrayView_200" : isSend ? "MarryPrayView_300" : "MarryPrayView_400");
        lab_title.text = Word(isSend ? "MarryPrayView_700" : "MarryPrayView_900");
        if (isSend)
        {
            if (Partner is not { } partner) return;
            icon.SetHeadIcon(partner.customIcon, partner.job, partner.sex, partner.turnLvl);
            lab_tips.text = Word("MarryPrayView_500") + ChatText.Name(partner.name) + Word("MarryPrayView_600");
        }
        else if (!isbarrage && Suitor is { } suitor)
        {
            var member = TeamMode.Instance.Member(suitor.roleId);
            icon.SetHeadIcon(suitor.customIcon, member?.job ?? Knight, member?.sex ?? (MeVo.instance.sex == Man ? Woman : Man), suitor.turnLvl);
            lab_tips.text = ChatText.Name(suitor.name) + Word("MarryPrayView_800");
        }
    }

    public void OnSend(SceneObject go)
    {
        if (isbarrage)
        {
            if (input.value.Trim().Length == 0)
            {
                MessageManager.Show(Word("MarryPrayView_1000"));
                return;
            }
            MarryControl.Instance.Request_152_25(input.value);
            CloseView();
        }
        else if (isSend)
        {
            if (Partner is { } partner) MarryControl.Instance.Request_152_5(partner.id);
            CloseView();
        }
        else
        {
            Answer(true);
            isbarrage = true;
            go_barrage.Active = true;
            go_marry.Active = false;
            btn_send.text = Word("MarryPrayView_200");
        }
    }

    /// <summary>The yes came too late: there is nothing to promise.</summary>
    [OutlivesWindow]
    public void TakeBack()
    {
        if (IsOpened && isbarrage) CloseView();
    }

    void OnClose(SceneObject go)
    {
        if (!isSend && !isbarrage) Answer(false);
        CloseView();
    }

    static void Answer(bool yes)
    {
        if (Suitor is { } suitor) MarryControl.Instance.Request_152_7(Proposal, suitor.roleId, yes);
    }

    public override void OnEscape() => btnclose.PressByKey();
    public override void OnReturn() => btn_send.PressByKey();
}
